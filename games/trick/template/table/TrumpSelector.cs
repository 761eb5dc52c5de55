namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Four large suits, one of which becomes trump.</summary>
public class TrumpSelector : Node
{
    const float step = 129;

    static readonly CardType[] suits = [CardType.SPADE, CardType.HEART, CardType.CLUB, CardType.DIAMOND];

    protected Label Caption { get; } = Texts.Title("", 30);
    Action<CardType>? chosen;

    public TrumpSelector() : base("Trump selector")
    {
        Size = new(548, 236);
        Solid = true;
        Active = false;
        Add(new Plate { Radius = 36 }).Fill();
        Add(Caption).At(Width / 2, 32);
        for (int i = 0; i < suits.Length; i++) AddTile(suits[i].ToString().ToLowerInvariant(), suits[i], 80 + step * i, 140);
    }

    /// <summary>A tile to press, with the picture of that name.</summary>
    /// <param name="words">for a picture that doesn't speak for itself</param>
    protected Button AddTile(string name, CardType choice, float x, float y, string words = "")
    {
        var tile = Add(new Button(name)).Sized(120, 152).At(x, y);
        tile.Clicked = () => Choose(choice);
        tile.Add(new Image("trickgames/choice-" + name)).Sized(120, 152).At(60, 76);
        if (words.Length > 0) tile.Add(new Label(words, 22, 700)).At(60, 168);
        return tile;
    }

    /// <summary>Asks for a suit; the first one pressed counts.</summary>
    public void Open(string text, Action<CardType> answer)
    {
        (Caption.Text, chosen) = (text, answer);
        Active = true;
        this.PopIn();
    }

    void Choose(CardType suit)
    {
        var answer = chosen;
        chosen = null;
        if (answer is null) return;
        Active = false;
        answer(suit);
    }

    /// <summary>The question is gone with the deal.</summary>
    public void Close() => (Active, chosen) = (false, null);
}

/// <summary>Shows the trump: large in the middle of the table first, then in its place.</summary>
public sealed class TrumpHolder : Node
{
    readonly Image sign = new((Picture?)null, "Trump sign");
    readonly Node plate;

    readonly System.Numerics.Vector2 middle, wideMiddle;

    /// <param name="middle">where it appears, on the canvas</param>
    public TrumpHolder(System.Numerics.Vector2 middle, System.Numerics.Vector2 wideMiddle) : base("Trump")
    {
        (this.middle, this.wideMiddle, Size) = (middle, wideMiddle, new(98, 130));
        TakesInput = false;
        plate = Add(new Plate { Radius = 16 }).Sized(120, 38).At(Width / 2, 118).Hidden();
        plate.Add(new Label("Trump", 20, 700)).At(60, 19);
        Add(sign).Sized(98, 98).At(Width / 2, 46).Hidden();
    }

    System.Numerics.Vector2 Place => Scene!.Root.IsWide ? wideMiddle : middle;

    public void Clear() => sign.Active = plate.Active = false;

    /// <summary>Shows it in its place at once.</summary>
    public void DirectInit(CardType suit)
    {
        sign.StopMotion();
        sign.Art = Pictures.Get("cards/trump-" + suit.ToString().ToLowerInvariant());
        sign.At(Width / 2, 46);
        sign.Scale = new(1);
        sign.Active = plate.Active = true;
    }

    public IEnumerator<Wait> Init(CardType suit)
    {
        DirectInit(suit);
        plate.Active = false;
        sign.CanvasPosition = Place;
        sign.Scale = default;
        sign.ScaleTo(3.4f, 0.5).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.6);
        sign.MoveTo(new System.Numerics.Vector2(Width / 2, 46), 0.6).Ease(Ease.InOutCubic);
        sign.ScaleTo(1, 0.6);
        yield return Wait.Seconds(0.6);
        plate.Active = true;
    }
}
