namespace Zolo.Chess;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Offers the four levels for a new game.</summary>
public sealed class LevelPanel : Node
{
    readonly DialogFrame window = new();
    readonly Column rows = new(16);
    readonly Action<string> choose;
    readonly PanelMotion motion;

    /// <param name="choose">hears a level's name, or "close"</param>
    public LevelPanel(Action<string> choose)
    {
        this.choose = choose;
        this.Fill();
        Active = false;
        motion = new(this, window) { HoldsGame = true, Back = () => choose("close") };
        Add(new Dim()).Tapped = _ => choose("close");
        Add(window).Anchored(0.5f, 0.5f).Sized(520, 556);
        window.Add(Texts.Title("Level", 40)).At(260, 46);
        window.Add(new RoundButton("close", () => choose("close"), 60, name: "Close levels")).At(472, 44);
        window.Add(rows).Sized(436, 384).At(260, 310);
    }

    /// <param name="played">the level of the running game, which bears a check</param>
    public void Open(int played)
    {
        foreach (var button in rows.Children.ToArray()) button.Destroy();
        for (int i = 0; i < Levels.Names.Length; i++)
        {
            string name = Levels.Names[i];
            rows.Add(new PushButton(Levels.Texts[i], Palette.Amethyst, () => choose(name), i == played ? "check" : null, 436, 84));
        }
        motion.Open();
    }

    public void Close() => motion.Close();
}
