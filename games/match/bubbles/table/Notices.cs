namespace BubbleShooter;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Short words over the field: they come, stay a moment and go. They never stop a shot.</summary>
public sealed class Notices : Node
{
    /// <summary>Their middle on the wide canvas.</summary>
    public float WideX { get; init; } = 640;

    const double readingTime = 4;

    Plate? newKind;

    public Notices() : base("Notices")
    {
        this.Fill();
        TakesInput = false;
    }

    /// <summary>A kind that the player meets for the first time. It goes by itself, or with <see cref="HideNewSpecialbubblePop_Invoke"/>.</summary>
    public void ShowNewSpecialbubblePopUp(BubbleType type)
    {
        newKind = Plate(600, 170, 810);
        newKind.Add(new SpecialBall(type)).Sized(116, 116).At(92, 85);
        newKind.Add(new Label(KindsPage.TextOf(type), 26, 700, Palette.Ivory) { Wraps = true }).Sized(416, 130).At(372, 85);
        Pass(newKind, readingTime);
        newKind.After(readingTime, HideNewSpecialbubblePop_Invoke);
    }

    public bool IsExplaining => newKind is { IsDestroyed: false };

    public void HideNewSpecialbubblePop_Invoke()
    {
        if (newKind is not { } plate) return;
        newKind = null;
        plate.StopMotion();
        plate.FadeTo(0, 0.2).Then(plate.Destroy);
    }

    public void Say(string text, Picture? art = null, double seconds = 1.1)
    {
        var label = new Label(text, 32, 800, Palette.Ivory);
        var plate = Plate(MathF.Max(320, label.Width + (art is null ? 80 : 170)), 96, 830);
        plate.Add(label).At(plate.Width / 2 + (art is null ? 0 : 38), 48);
        if (art is not null) plate.Add(new Image(art)).Sized(72, 72).At(58, 48);
        Pass(plate, seconds);
    }

    Plate Plate(float width, float height, float y) => Add(new Plate { Radius = 40 }).Sized(width, height).At(360, y).Wide(WideX, y - 360);

    void Pass(Node plate, double seconds)
    {
        // One at a time.
        foreach (var older in Children) if (older != plate) older.FadeTo(0, 0.1).Then(older.Destroy);
        plate.PopIn();
        // A delayed motion: it also waits for a scene that is still being built.
        plate.FadeTo(0, 0.25).After(seconds).Then(plate.Destroy);
    }
}
