/*
 * Supplies blocks of sample controls and a question laid over the whole screen. The static methods
 * each build and return a new node, which the caller places, and More gets its actions from the
 * caller as delegates. LeaveQuestion builds its content once and stays inactive until Ask is
 * called; either of its buttons fades it out again.
 */
namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What is pressed, pulled and switched.</summary>
static class ControlBlocks
{
    public static Node Buttons()
    {
        // The buttons stand in a block 312 wide: two columns of 150 centred on 75 and 237, with a
        // gap of 12 between them.
        var block = new Node();
        block.Add(new PushButton("Play", Palette.Marigold, sign: "play", width: 150, height: 72)).At(75, 40);
        block.Add(new PushButton("Rules", Palette.Amethyst, width: 150, height: 72)).At(237, 40);
        block.Add(new PushButton("Leave", Palette.Ruby, width: 150, height: 72)).At(75, 122);
        block.Add(new PushButton("Yes", Palette.Green, width: 150, height: 72)).At(237, 122);
        block.Add(new PushButton("Wait", Palette.Amethyst, width: 150, height: 56) { Enabled = false, FontSize = 28 }).At(75, 199);
        block.Add(new RoundButton("back", size: 56)).At(194, 199);
        block.Add(new RoundButton("close", size: 56, tone: Palette.Ruby)).At(268, 199);
        return block;
    }

    public static Node Controls()
    {
        var paper = new Panel { Radius = 28 };
        paper.Add(new ToggleSwitch(true)).At(70, 46);
        paper.Add(new ToggleSwitch()).At(184, 46);
        paper.Add(new RoundButton("sound", size: 52)).At(266, 46);
        // The bar exists before the slider because the slider's Changed handler writes to it. Both
        // start at 0.6, so they agree before the first pull.
        var bar = new ProgressBar(266, 0.6f);
        paper.Add(new SlideBar(0.6f, 266) { Changed = value => bar.Value = value }).At(156, 102);
        paper.Add(bar).At(156, 148);
        paper.Add(Texts.QuietOnPaper("Pull the slider")).At(156, 190);
        return paper;
    }

    public static Node More(Action<Scene> visit, Action ask)
    {
        var block = new Node();
        block.Add(Wide("A question", ask)).At(156, 38);
        // The scene is created inside the lambda, so each press visits a new one and none is built
        // along with the block.
        block.Add(Wide("Falling things", () => visit(new FlatScene()))).At(156, 117);
        block.Add(Wide("Light", () => visit(new SpaceScene()), 150)).At(75, 196);
        block.Add(Wide("Garden", () => visit(new GardenScene()), 150)).At(237, 196);
        return block;

        static PushButton Wide(string text, Action act, float width = 312) => new(text, Palette.Amethyst, act, width: width, height: 68) { FontSize = 28 };
    }
}

/// <summary>A question over the dimmed screen.</summary>
sealed class LeaveQuestion : Node
{
    readonly DialogFrame frame = new();

    public LeaveQuestion() : base("Question")
    {
        this.Fill();
        Active = false;
        Add(new Dim());
        Add(frame.Sized(520, 330)).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Leave the table?", 40)).At(260, 48);
        frame.Add(Texts.BodyOnPaper("Your 400 coins stay in the pot.")).At(260, 142);
        frame.Add(PushButton.Danger("Leave", Close)).At(144, 242);
        frame.Add(PushButton.Primary("Stay", Close)).At(376, 242);
    }

    public void Ask()
    {
        Active = true;
        // Close leaves the opacity at 0, so without this line a second question would be active
        // but invisible.
        Opacity = 1;
        frame.PopIn();
    }

    /// <summary>
    /// The node is switched off after the fade of 0.15 seconds; doing it at once would cut the fade
    /// short.
    /// </summary>
    void Close() => this.FadeTo(0, 0.15).Then(() => Active = false);
}
