namespace Zolo.Memory;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloUI;

public sealed class MemoryScene : Scene
{
    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["memory/icon/subject@460", "hub/effects/ray-wheel@1000", "cards/back-berry@112", "cards/*-large@112"];

    /// <summary>Off, the cards are dealt at once, for a guided match.</summary>
    public bool m_IsMainMenu { get; init; } = true;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Host(new AvatarManager());
        stage.Host(new CardBuilder { CardSize = MemoryTable.CardSize });
        var game = new MemoryFlow(m_IsMainMenu && !SystemAnalyticsHandler.OneClickGamePlayMode);
        stage.Add(game.Screen).Fill();
        stage.Add(new RoundButton("back", game.GoToMenu, name: "Back")).At(62, 56).Wide(66, 60);
        stage.Add(new RoundButton("gear", game.SetttingMenuShow, name: "Settings")).At(658, 56).Wide(1214, 60);
        stage.Host(game);
        stage.Add(game.End);
    }
}
