namespace Hearts;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TrickGames;
using ZoloKit.UI;

/// <summary>Three slots, an arrow to whom the cards go, and the button once they are full.</summary>
public sealed class PassingView : Node
{
    public const float CardScale = 124f / 150;

    static readonly Vector2 slot = new(222, 725), wideSlot = new(502, 330), step = new(138, 0);

    readonly Image arrow = new((Picture?)null, "Arrow");
    readonly Image[] slots = [.. Enumerable.Range(0, 3).Select(static i => new Image((Picture?)null, "Slot " + i))];
    readonly Plate pill = new() { Radius = 22 };
    readonly Label direction = new("", 24, 700);
    readonly List<Node> others = [];

    public PassingView() : base("Passing")
    {
        this.Fill();
        Active = false;
        for (int i = 0; i < 3; i++) Add(slots[i]).Sized(124, 174).At(slot + step * i).Wide(wideSlot + step * i).TakesInput = false;
        Add(arrow).Sized(131, 131).At(360, 472).Wide(574, 194, 92, 92).TakesInput = false;
        Add(pill).Sized(136, 44).At(360, 572).Wide(700, 194);
        pill.Add(direction);
        PassButton = Add(new PushButton("Pass", Palette.Marigold, null, null, 156, 84)).At(360, 500).Wide(640, 194);
        Attach(new OpenWindow());
    }

    public PushButton PassButton { get; }

    /// <summary>Hidden while cards are passed: the ring in which tricks are played.</summary>
    public TrickCircle? Circle { get; set; }

    /// <summary>Lays the chosen cards again when the window has turned.</summary>
    public Action? Relay { get; set; }

    /// <summary>Told how many are still to be chosen.</summary>
    public Action<string>? Say { get; set; }

    public Vector2 SlotPlace(int index) => (Scene!.Root.IsWide ? wideSlot : slot) + step * index;

    public void Open(int distance)
    {
        string way = distance switch { 3 => "left", 1 => "right", _ => "across" };
        arrow.Art = Pictures.Get("hearts/pass-" + way);
        foreach (var place in slots) place.Art = Pictures.Get("hearts/pass-slot-" + way);
        direction.Text = "Pass " + way;
        pill.Width = direction.Width + 36;
        direction.At(pill.Size / 2);
        Active = true;
        if (Circle is not null) Circle.Active = false;
        foreach (var (place, across) in ((Vector2, Vector2)[])[(new(360, 336), new(640, 115)), (new(504, 500), new(900, 250)), (new(216, 500), new(380, 250))])
            for (int i = -1; i <= 1; i++)
            {
                var shift = new Vector2(25 * i, 2 * Math.Abs(i));
                others.Add(Add(new Image(CardBuilder.instance!.cardBackImage, "Others' card"))
                    .Sized(50, 70).At(place + shift).Wide(across + shift).Turned(7 * i));
            }
        foreach (var card in others) card.PopIn();
    }

    public void ShowPicked(int picked, int wanted)
    {
        bool isFull = picked == wanted;
        foreach (var part in (Node[])[arrow, pill, .. slots]) part.Active = !isFull;
        if (PassButton.Active != isFull && isFull) PassButton.PopIn();
        PassButton.Active = isFull;
        Say?.Invoke(isFull ? "Pass them on" : $"Pick {wanted - picked} more");
    }

    /// <summary>The cards are on their way: nothing is left to press.</summary>
    public void Close()
    {
        foreach (var card in others) card.Destroy();
        others.Clear();
        Relay = null;
        Active = false;
        if (Circle is not null) Circle.Active = true;
        Say?.Invoke("");
    }
}
