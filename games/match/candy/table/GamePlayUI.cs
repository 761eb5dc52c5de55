namespace CandyMatch;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The screen on which a level is played.</summary>
public sealed class GamePlayUI : Node
{
    static readonly Vector2 room = new(664, 754);

    /// <summary>On the wide canvas the board has the left, up to its full height.</summary>
    static readonly Vector2 wideRoom = new(657, 667), wideMiddle = new(452, 360);

    readonly GameManager flow;
    readonly Image ComplimentTextImage = new();
    readonly Plate m_ShufflingMenu = new() { Radius = 44 };

    public GamePlayUI(GameManager flow, CandyMatchData save, Node dialogs) : base("Game")
    {
        this.flow = flow;
        this.Fill();
        Add(Panel).Anchored(0.5f, 0).At(0, 194).Wide(387, 258, 442, 300);
        Boosters = Add(new BoosterShelf(flow, save, dialogs)).Anchored(0.5f, 0).At(0, 1174).Wide(387, 567, 442, 300, scale: 0.9f);
        Add(ComplimentTextImage).Hidden().TakesInput = false;
        Add(m_ShufflingMenu).Sized(420, 120).At(360, 676).Wide(wideMiddle).Hidden().Add(Texts.Title("Shuffling", 44)).Anchored(0.5f, 0.5f);
    }

    public ScorePanel Panel { get; } = new();
    public BoosterShelf Boosters { get; }

    /// <summary>Lays out the board of the level that is loaded. Candies do not fall yet.</summary>
    public BoardView Show()
    {
        var view = Insert(1, new BoardView(flow.Board, room)).At(360, 676);
        float grown = view.ScaleFor(wideRoom, largest: 100);
        view.Wide(wideMiddle.X, wideMiddle.Y - 4 * grown, scale: grown);
        view.ShufflingText = ShowShufflingText;
        Panel.GoalUI.ShowLevelGoal(flow.LevelManager.currtenTargetData);
        Panel.Begin(flow.StarPoints);
        return view;
    }

    public void SetComplimentText(ComplimentType type)
    {
        CandyMatchAudioManager.Play(Clip.COMPLIMENT_TEXT);
        var image = ComplimentTextImage;
        var middle = Scene!.Root.IsWide ? wideMiddle - new Vector2(0, 60) : new(360, 470);
        image.StopMotion();
        image.Art = Sweets.Get(type switch { ComplimentType.GOOD => "praise-good", ComplimentType.SUPER => "praise-super", _ => "praise-yummy" });
        image.Size = image.Art.Size * 0.72f;
        (image.Active, image.Opacity, image.Scale, image.Position) = (true, 0, new(0.1f), middle);
        image.FadeTo(1, 0.2);
        image.ScaleTo(1, 0.2).Ease(Ease.OutBack);
        image.MoveY(middle.Y - 80, 3).After(0.5);
        image.FadeTo(0, 0.5).After(1.2).Then(() => image.Active = false);
    }

    void ShowShufflingText()
    {
        var plate = m_ShufflingMenu;
        plate.ToFront();
        (plate.Active, plate.Scale) = (true, Vector2.Zero);
        plate.ScaleTo(1, 0.3).Ease(Ease.OutBack);
        plate.ScaleTo(0, 0.1).After(0.8).Then(() => plate.Active = false);
    }
}
