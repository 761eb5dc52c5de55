namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Lies over the lobby until its games are known: nothing can be touched, and whoever waits long is told why.</summary>
sealed class LoadingCover : Node
{
    const double patience = 0.6;

    readonly Node sign = new("Sign");
    readonly Image cards = Texts.Sign("cards", 88, Palette.Gold);

    public LoadingCover() : base("Loading")
    {
        Solid = true;
        this.Fill();
        Add(sign).Sized(400, 160).Anchored(0.5f, 0.5f);
        sign.Add(cards).At(200, 50);
        sign.Add(Texts.Body("Laying out the games")).At(200, 130);
        sign.Opacity = 0;
    }

    protected override void OnActive(bool active)
    {
        if (!active) return;
        After(patience, () =>
        {
            sign.FadeTo(1, 0.3);
            cards.TurnTo(14, 0.7).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        });
    }
}
