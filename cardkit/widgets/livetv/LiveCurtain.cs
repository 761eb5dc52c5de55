namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>Hides the table while the match seems to arrive: the game's icon, its name and the bar.</summary>
public sealed class LiveCurtain : Node
{
    public LiveCurtain(Game? game, string name) : base("Live loader")
    {
        this.Fill();
        var wall = Add(new Node("Curtain").Fill());
        wall.Add(new RoomWall().Fill());
        var page = wall.Add(new Node("Page").Sized(560, 520)).Anchored(0.5f, 0.5f);
        if (game?.Icon is { } icon) page.Add(new Image(icon.Whole)).Sized(220, 220).At(280, 130);
        page.Add(Texts.Title(name, 44)).At(280, 292);
        page.Add(Texts.Body("Joining the live match")).At(280, 346);
        var bar = page.Add(new ProgressBar(420)).At(280, 410);
        Attach(new FakeLoaderController { LoadingBG = wall, LoadingSlider = bar });
    }
}
