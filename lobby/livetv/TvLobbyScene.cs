namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The live television: matches that others play, to watch or to join.</summary>
public sealed class TvLobbyScene(IReadOnlyList<LiveMatchData>? matches = null) : Scene
{
    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["table/seat/*", "hub/faces/*@90"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new ProfileLoader { ProfileSlots = [], HasPlayer = false });
        var cards = new MatchList();
        var page = stage.Add(new TvLobbyPage(cards).FillWindow());
        var loader = stage.Attach(new TvLobbyLoader { AllMatchData = matches ?? [], Content = cards, WaitTxt = page.Search, NoMatchTxt = page.Nothing });
        page.Back.Clicked = loader.GoBack;
    }
}
