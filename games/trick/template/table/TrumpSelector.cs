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
        if (words.Length > 0) tile.Add(new Label(words, 24, 700)).At(60, 168);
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
