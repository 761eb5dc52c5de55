using Zolo.Engine;
using ZoloKit.UI;

/// <summary>Four emojis to choose from.</summary>
public class EmojiPicker : Component
{
    static readonly (string Message, string Art)[] choices = [("Angry", "angry"), ("Cry", "crying"), ("Laugh", "laughing"), ("Wink", "wink")];

    readonly Node panel = new Zolo.Look.Plate { Radius = 36 }.Sized(4 * 84 + 24, 96);
    bool isShown, pressedBeside;

    /// <summary>In a wide window they stand in a square, for a corner beside the player's cards.</summary>
    public bool IsSquareAcross { get; set; }

    /// <summary>Told "Angry", "Cry", "Laugh" or "Wink", the names that <see cref="ChatVisual"/> knows.</summary>
    public Action<string>? Chosen { get; set; }

    protected override void Awake()
    {
        Node.Add(panel).At(Node.Size / 2);
        panel.Solid = true;
        panel.Active = false;
        if (IsSquareAcross) panel.Wide(panel.X, panel.Y, 184, 184);
        panel.Attach(new OpenWindow { Back = HidePanel });
        for (int i = 0; i < choices.Length; i++)
        {
            var (message, art) = choices[i];
            var button = panel.Add(new Button(message)).Sized(76, 76).At(54 + i * 84, 48);
            if (IsSquareAcross) button.Wide(50 + i % 2 * 84, 50 + i / 2 * 84);
            button.Add(new Image("hub/emoji/" + art)).Sized(68, 68).At(38, 38);
            button.Clicked = () =>
            {
                Chosen?.Invoke(message);
                HidePanel();
            };
        }
    }

    /// <summary>A click anywhere else closes it. It has ended by then, so that the button which opened the picker can close it, too.</summary>
    protected override void Update()
    {
        bool presses = false;
        if (isShown)
            foreach (var pointer in World.Input.Pointers) presses |= !panel.Contains(pointer.On(panel));
        if (pressedBeside && !presses && isShown) HidePanel();
        pressedBeside = presses;
    }

    /// <summary>Opens the picker, or closes it when it is open.</summary>
    public void ShowPanel()
    {
        if (isShown) { HidePanel(); return; }
        isShown = true;
        panel.StopMotion();
        panel.Active = true;
        panel.Scale = default;
        panel.ScaleTo(1, 0.15);
    }

    public void HidePanel()
    {
        isShown = false;
        panel.StopMotion();
        panel.ScaleTo(0, 0.1).Then(() => panel.Active = false);
    }
}
