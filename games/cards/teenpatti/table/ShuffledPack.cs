namespace Zolo.TeenPatti;

using System.Numerics;
using FENNIK_KIT;
using TeenPattie;
using Zolo.Engine;

/// <summary>The pack that is shuffled before the first deal, where everybody can see it; then it goes to the dealer.</summary>
public sealed class ShuffledPack : Node
{
    const double riffle = 0.75, leaving = 0.35;

    readonly Image[] pack = new Image[12];

    static readonly Vector2 size = new(96, 134);

    public ShuffledPack() : base("Pack")
    {
        Size = size;
        TakesInput = false;
        for (int i = 0; i < pack.Length; i++) pack[i] = Add(new Image().Sized(size.X, size.Y));
        Layout.Put(this, static layout => layout.Pack);
        Active = false;
    }

    /// <summary>As many riffles as the time allows.</summary>
    public void Play(double seconds)
    {
        foreach (var card in pack) card.Art = CardBuilder.instance!.cardBackImage;
        Active = true;
        Position = Layout.Of(this).Pack;
        Scale = Vector2.One;
        this.PopIn();
        int times = (int)((seconds - leaving) / riffle);
        for (int i = 0; i < times; i++) this.After(i * riffle, Riffle);
        this.After(seconds - leaving, () =>
        {
            this.MoveTo(() => Layout.Of(this).Deck, leaving).Ease(Ease.InOutQuad);
            this.ScaleTo(TeenPattieCardPool.Waiting * CardBuilder.instance!.CardSize.X / size.X, leaving).Then(() => Active = false);
        });
    }

    /// <summary>Two halves side by side, whose cards fall together in turn.</summary>
    void Riffle()
    {
        AudioManager.instance?.PlayAudioClip("shuffle", 0.6f);
        for (int i = 0; i < pack.Length; i++)
        {
            var (card, side) = (pack[i], i % 2 == 0 ? -1 : 1);
            var middle = size / 2 - new Vector2(0, i * 0.8f);
            card.MoveTo(middle + new Vector2(62 * side, 4), 0.2).Ease(Ease.OutQuad);
            card.TurnTo(9 * side, 0.2);
            double falls = 0.24 + i * 0.028;
            card.MoveTo(middle, 0.16).After(falls).Ease(Ease.InQuad);
            card.TurnTo(0, 0.16).After(falls);
        }
    }
}
