namespace NineCardGame;

using Zolo.Engine;

/// <summary>The lights that count the rounds won, a row for each seat.</summary>
public sealed class NineCardBulbController : Component
{
    public static NineCardBulbController? instance => World.Published<NineCardBulbController>();

    public required IReadOnlyList<UILightBulb> m_AllLights { get; init; }

    protected override void Awake() => Publish();

    /// <summary>Both results put the lights out.</summary>
    public void Watch(NineCardUiManager screen)
    {
        screen.OnWin += (_, _) => ClearAll();
        screen.OnDraw += _ => ClearAll();
    }

    public void UpdateBulb(int seat) => m_AllLights[seat].TurnOnNext();

    public void ClearAll()
    {
        foreach (var row in m_AllLights) row.TurnAllOff();
    }
}

/// <summary>A seat's row of lights.</summary>
public sealed class UILightBulb : Node
{
    const float size = 56, gap = -10;   // the pictures have room for their light
    const double growing = 0.75;

    readonly Image[] lit;
    int lastIndexOn;

    public UILightBulb(int lights) : base("Lights")
    {
        Size = new(lights * (size + gap) - gap, size);
        TakesInput = false;
        lit = new Image[lights];
        for (int i = 0; i < lights; i++)
        {
            var light = Add(new Image("arrange/light-off")).Sized(size, size).At(size / 2 + i * (size + gap), size / 2);
            lit[i] = light.Add(new Image("arrange/light-on")).Sized(size, size).At(light.Size / 2).Faded(0);
        }
    }

    public int Lit => lastIndexOn;

    public void TurnOnNext() => TurnOnLights(++lastIndexOn);

    void TurnOnLights(int count)
    {
        lit[count - 1].FadeTo(1, growing);
        lit[count - 1].Parent!.Punch(0.4f, 0.5, 1);
    }

    public void TurnAllOff()
    {
        foreach (var light in lit) light.FadeTo(0, 0.2);
        lastIndexOn = 0;
    }
}
