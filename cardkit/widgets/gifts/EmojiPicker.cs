using System.Numerics;
using Zolo.Engine;
using ZoloKit.UI;

/// <summary>Four emojis to choose from.</summary>
public class EmojiPicker : Component
{
    static readonly (string Message, string Art)[] choices = [("Angry", "angry"), ("Cry", "crying"), ("Laugh", "laughing"), ("Wink", "wink")];

    static readonly Vector2 row = new(4 * 84 + 24, 96), square = new(184, 184);

    readonly Node panel = new Zolo.Look.Plate { Radius = 36 };
    bool isShown;
    double shownAt;

    /// <summary>In a wide window they stand in a square, for a corner beside the player's cards.</summary>
    public bool IsSquareAcross { get; set; }

    /// <summary>The same for an upright window.</summary>
    public bool IsSquareUpright { get; set; }

    /// <summary>Told "Angry", "Cry", "Laugh" or "Wink", the names that <see cref="ChatVisual"/> knows.</summary>
    public Action<string>? Chosen { get; set; }

    protected override void Awake()
    {
        Node.Add(panel).At(Node.Size / 2);
        panel.Solid = true;
        panel.Active = false;
        var (size, wideSize) = (IsSquareUpright ? square : row, IsSquareAcross ? square : row);
        panel.Sized(size.X, size.Y).Wide(panel.X, panel.Y, wideSize.X, wideSize.Y);
        panel.Attach(new OpenWindow { Back = HidePanel });
        for (int i = 0; i < choices.Length; i++)
        {
            var (message, art) = choices[i];
            var button = panel.Add(new Button(message)).Sized(76, 76).At(PlaceOf(i, IsSquareUpright)).Wide(PlaceOf(i, IsSquareAcross));
            button.Add(new Image("hub/emoji/" + art)).Sized(68, 68).At(38, 38);
            button.Clicked = () =>
            {
                Chosen?.Invoke(message);
                HidePanel();
            };
        }
    }

    static Vector2 PlaceOf(int choice, bool isSquare) => isSquare ? new(50 + choice % 2 * 84, 50 + choice / 2 * 84) : new(54 + choice * 84, 48);

    protected override void Start() => World.Input.Lifted += OnLifted;

    protected override void OnDestroy() => World.Input.Lifted -= OnLifted;

    /// <summary>A click anywhere else closes it, but not the one that has opened it.</summary>
    void OnLifted(Pointer pointer)
    {
        if (isShown && pointer.PressedAt > shownAt && !panel.Contains(pointer.On(panel))) HidePanel();
    }

    /// <summary>Opens the picker, or closes it when it is open.</summary>
    public void ShowPanel()
    {
        if (isShown) { HidePanel(); return; }
        (isShown, shownAt) = (true, World.RealNow);
        panel.StopMotion();
        panel.Active = true;
        panel.Scale = default;
        panel.ScaleTo(1, 0.15);
    }

    public void HidePanel()
    {
        isShown = false;
        World.Input.LeaveOutSecondClick();   // it is seen a moment longer
        panel.StopMotion();
        panel.ScaleTo(0, 0.1).Then(() => panel.Active = false);
    }
}
