using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The running score sheet of a match: one row a deal, the totals below, and one button that goes on.</summary>
/// <param name="columns">one for each seat; four of them stand in the order of <see cref="Seat"/></param>
public class BasicScoreBoard(int columns = 4) : Component
{
    const float width = 660, paper = width - 2 * DialogFrame.Border, room = paper - 32;

    readonly Column content = new(8) { FitsContent = true };
    readonly SeatHead[] heads = [.. Enumerable.Range(0, columns).Select(_ => new SeatHead(Math.Min(140, room / columns)))];
    readonly Label nothingYet = Texts.QuietOnPaper(NothingYet);
    ScrollView scroll = null!;
    DealRow? newest;
    PanelMotion motion = null!;

    /// <summary>Stands in the place of the rows until there is one.</summary>
    public const string NothingYet = "No deal is finished yet";

    public string Title { get; init; } = "Scores";

    public PushButton ScoreBtn { get; } = new("Continue", Palette.Marigold, null, null, 280);

    /// <summary>The order in which rows and totals stand.</summary>
    public enum Seat { Client, Top, Left, Right }

    public Label[] TotalScores { get; } = [.. Enumerable.Range(0, columns).Select(_ => new Label("0", columns > 4 ? 28 : 32, 800, Palette.Plum))];

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var frame = Node.Add(new DialogFrame()).Sized(width, 800).Wide(0, 0, width, 692).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title(Title, 40)).At(width / 2, 46);
        string[] names = ["You", "Top", "Left", "Right"];
        for (int seat = 0; seat < columns; seat++)
        {
            if (columns == 4) heads[seat].SetName(names[seat]);
            frame.Add(heads[seat]).At(DialogFrame.Border + 16 + X(seat), DialogFrame.Band + 62);
        }
        content.Width = room;
        float listTop = DialogFrame.Band + 124, foot = 10 + DialogFrame.Border + 182;
        scroll = frame.Add(new ScrollView(content));
        scroll.Stretch(DialogFrame.Border + 16, listTop, DialogFrame.Border + 16, foot);
        frame.Add(nothingYet).Stretch(DialogFrame.Border + 16, listTop, DialogFrame.Border + 16, foot);
        var totals = frame.Add(new Inset { Radius = 20, Depth = 0.1f }).Sized(room, 64).Anchored(0.5f, 1).At(0, 38 - foot);
        for (int seat = 0; seat < columns; seat++) totals.Add(TotalScores[seat]).At(X(seat), 32);
        frame.Add(ScoreBtn).Anchored(0.5f, 1).At(0, -10 - DialogFrame.Border - 58);
        motion = new PanelMotion(Node, frame);
        Node.Active = false;
    }

    /// <summary>The middle of a seat's column, from the left edge of the rows.</summary>
    float X(int seat) => room * (2 * seat + 1) / (2 * columns);

    /// <summary>Adds the row of a deal.</summary>
    public void SetScoreinUI(params ReadOnlySpan<string> _scores)
    {
        nothingYet.Active = false;
        if (newest is not null) newest.IsNewest = false;
        newest = content.Add(new DealRow(room));
        newest.Scores.SetScores(_scores);
        scroll.Offset = scroll.Longest;
    }

    public void SetTotalScores(params ReadOnlySpan<string> _scores)
    {
        for (int seat = 0; seat < columns; seat++) TotalScores[seat].Text = _scores[seat];
    }

    public void ClearScoreItems()
    {
        content.DestroyChildren();
        nothingYet.Active = true;
    }

    /// <summary>Opens the sheet between two deals; the callback runs once, when the player goes on.</summary>
    public void ScoreBtnCallback(Action _callback) => Open(_callback, duringPlay: false);

    /// <summary>Opens it to be looked at during play: the game waits.</summary>
    public void Look() => Open(HidePanel, duringPlay: true);

    void Open(Action _callback, bool duringPlay)
    {
        motion.HoldsGame = duringPlay;
        motion.Back = duringPlay ? HidePanel : null;
        ScoreBtn.Clicked = () =>
        {
            ScoreBtn.Clicked = null;
            _callback();
        };
        motion.Open();
        scroll.Offset = scroll.Longest;   // the newest deal
    }

    public void HidePanel() => motion.Close();

    /// <summary>Who a column belongs to.</summary>
    public void SetHead(int column, Picture? face, string name)
    {
        heads[column].SetFace(face);
        heads[column].SetName(name);
    }

    /// <summary>Faces above the columns of four; the player's own may stay as it is.</summary>
    public void SetPlayerAvatars(Image? _cImg, Image _rImg, Image _tImg, Image _lImg)
    {
        if (_cImg is not null) heads[(int)Seat.Client].SetFace(_cImg.Art);
        heads[(int)Seat.Right].SetFace(_rImg.Art);
        heads[(int)Seat.Top].SetFace(_tImg.Art);
        heads[(int)Seat.Left].SetFace(_lImg.Art);
    }

    public void SetPlayerNames(Label? _cName, Label _rName, Label _tName, Label _lName)
    {
        heads[(int)Seat.Client].SetName(_cName?.Text ?? "You");
        heads[(int)Seat.Right].SetName(_rName.Text);
        heads[(int)Seat.Top].SetName(_tName.Text);
        heads[(int)Seat.Left].SetName(_lName.Text);
    }
}

/// <summary>The line of a deal; the last one lies on gold.</summary>
sealed class DealRow : Node
{
    public DealRow(float width) : base("Deal")
    {
        Size = new(width, 44);
        Scores = Add(new Row(0)).Sized(width, 44).At(Size / 2).Attach(new BasicScoreHandler());
    }

    public BasicScoreHandler Scores { get; }
    public bool IsNewest { get; set; } = true;

    protected override void Draw(Painter painter)
    {
        if (IsNewest) painter.Rect(0, 0, Width, Height, Palette.Gold.Fade(0.34f), 14);
    }
}

/// <summary>One row of scores.</summary>
public sealed class BasicScoreHandler : Component
{
    public void SetScores(params ReadOnlySpan<string> _scores)
    {
        Node.DestroyChildren();
        foreach (string score in _scores)
            Node.Add(new Label(score, 26, 600, score.StartsWith('-') ? Palette.CardRed : Palette.Plum)).Size = new(Node.Width / _scores.Length, 40);
    }
}

/// <summary>A small face with its name, at the head of a column.</summary>
sealed class SeatHead : Node
{
    readonly Image face = new((Picture?)null, "Face");
    readonly Label name = new("", 20, 700, Palette.Plum) { IsForeign = true, Fits = true };

    public SeatHead(float width) : base("Head")
    {
        Size = new(width, 104);
        Add(face).Sized(60, 60).At(width / 2, 34);
        face.Clips = true;
        face.ClipRadius = 30;
        Add(name).Sized(width - 8, 26).At(width / 2, 84);
    }

    public void SetFace(Picture? picture) => face.Art = picture;
    public void SetName(string text) => name.Text = text;
}
