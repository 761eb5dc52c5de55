namespace Zolo.LevelGames;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The end of a level in the frame of every ending, with a face on its paper. Its buttons come a little later, and work once.</summary>
public sealed class LevelEndPanel : Node
{
    readonly EndPanel panel = new() { StandsBeside = true, CanViewBoard = true, WayBack = new(360, 56) };
    FacePaper paper = new("happy", "");
    bool isChosen;

    public LevelEndPanel() : base("Level end")
    {
        this.Fill();
        Add(panel);
        Active = Enabled = false;
    }

    /// <summary>The button that goes on.</summary>
    public PushButton ButtonText => panel.Main;
    public Label Heading => panel.Title;
    public Node EmojiAndComment => paper.EmojiAndComment;
    public Image Emoji => paper.Emoji;
    public Label Comment => paper.Comment;

    /// <summary>Whether its buttons work yet.</summary>
    public bool Enabled
    {
        get => panel.Main.Enabled;
        set => panel.Main.Enabled = panel.Other.Enabled = value;
    }

    public static Picture Face(string name) => Pictures.Get("levelgame/emoji/" + name);

    /// <summary>As at a tap on the button that goes on.</summary>
    public void Click() => panel.Main.Click();

    /// <summary>The buttons do nothing until <see cref="ShowButtons"/>.</summary>
    public void Show(LevelEnd end)
    {
        Active = true;
        (isChosen, panel.IsQuiet) = (false, end.Shown is not null);
        panel.GivesWay = (Parent as LevelFrame)?.CaptionText.Parent;
        panel.Paper = end.Paper ?? (paper = new(end.Face, end.Message));
        panel.Main.Text = end.Button;
        panel.Main.Clicked = Once(end.Clicked);
        var (text, sign, clicked) = end.Other ?? ("Menu", "home", static () => Hub.Instance?.CloseGame());
        (panel.Other.Text, panel.Other.Sign) = (text, sign);
        panel.Other.Clicked = Once(clicked);
        foreach (var button in (PushButton[])[panel.Main, panel.Other])
        {
            button.StopMotion();
            button.Opacity = 0;
        }
        Enabled = false;
        panel.Show(end.Won ? Ending.Won : Ending.Lost, end.Story, end.Heading);
        if (end.Paper is null) paper.Dance(end.Won);
        end.Shown?.Invoke();
    }

    public void ShowButtons(double seconds)
    {
        Enabled = true;
        panel.Main.FadeTo(1, seconds);
        panel.Other.FadeTo(1, seconds);
    }

    /// <summary>What was chosen may come to nothing: then both ways are still open.</summary>
    public void LetChooseAgain() => isChosen = false;

    /// <summary>The scene may take a moment to go: a second click would begin again what already leads on.</summary>
    Action Once(Action clicked) => () =>
    {
        if (isChosen) return;
        isChosen = true;
        clicked();
    };

    public void Hide()
    {
        panel.Hide();
        Active = false;
    }
}
