namespace ZoloUI;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The end of a board game: won, lost or drawn, and the way on. Host it on the stage after everything else.</summary>
public sealed class BoardGameGameOver : Component
{
    readonly ResultMenu win, lose, draw;
    readonly Particles confetti = new();
    TimedStep? pendingWin, pendingLose, pendingDraw;

    public BoardGameGameOver()
    {
        win = new("You win!", "cheering", this);
        lose = new("You lose", "crying", this);
        draw = new("Draw", "thumbs-up", this);
    }

    public static BoardGameGameOver? Instance => World.Published<BoardGameGameOver>();

    public float m_scaleTime { get; init; } = 0.3f;
    public float m_fadeTime { get; init; } = 0.3f;

    /// <summary>Slots for games; the buttons do their work without them.</summary>
    public Action? OnPlayAgainClicked { get; set; }
    public Action? OnMenuClicked { get; set; }

    /// <summary>Set it where the board is worth another look: the menus then offer to show it, and run this.</summary>
    public Action? OnViewBoardClicked { get; set; }

    protected override void Awake()
    {
        Publish();
        foreach (var menu in Menus) Node.Add(menu.Fill());
        Node.Add(confetti);
        HideAllMenu();
    }

    ResultMenu[] Menus => [win, lose, draw];

    /// <summary>Words of the game's own for the next result, such as who of two people has won.</summary>
    public void SetHeadline(string text)
    {
        foreach (var menu in Menus) menu.Headline = text;
    }

    public void ShowWinMenu()
    {
        Show(win);
        confetti.Burst(Spray.Confetti, new(Node.Width / 2, Node.Height * 0.42f));
    }

    public void ShowLoseMenu() => Show(lose);
    public void ShowDrawMenu() => Show(draw);

    // After so many seconds; a newer call for the same menu takes the place of the older one.

    public void ShowWinMenu(float time) => ShowLater(ref pendingWin, time, ShowWinMenu);
    public void ShowLoseMenu(float time) => ShowLater(ref pendingLose, time, ShowLoseMenu);
    public void ShowDrawMenu(float time) => ShowLater(ref pendingDraw, time, ShowDrawMenu);

    void ShowLater(ref TimedStep? pending, float time, Action show)
    {
        pending?.Stop();
        pending = After(time, show);
    }

    void Show(ResultMenu menu)
    {
        HideAllMenu();
        menu.Open(m_fadeTime, m_scaleTime, OnViewBoardClicked is not null);
    }

    public void HideAllMenu()
    {
        foreach (var menu in Menus) menu.Active = false;
    }

    public void PlayAgain()
    {
        HideAllMenu();
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    void ViewBoard()
    {
        HideAllMenu();
        OnViewBoardClicked?.Invoke();
    }

    public void GoBackMenu()
    {
        HideAllMenu();
        GameManager.Instance?.CloseGame();
    }

    sealed class ResultMenu : Node
    {
        readonly Dim background = new();
        readonly Node panel = new("Result");
        readonly Image emoji, rays = new("hub/effects/ray-wheel") { Colour = Palette.Gold };
        readonly Label headline;
        readonly PushButton viewBoard;

        public ResultMenu(string text, string face, BoardGameGameOver owner) : base(text)
        {
            Add(background);
            Add(panel).Anchored(0.5f, 0.5f).Sized(560, 560);
            panel.Add(rays).At(280, 130).Sized(900, 900).Faded(0.6f).Active = face == "cheering";
            var paper = panel.Add(new Panel()).At(280, 350).Sized(560, 330);
            headline = paper.Add(new Label(text, 52, 800, Palette.Plum) { Fits = true }).Sized(500, 96).At(280, 148);
            paper.Add(PushButton.Secondary("Menu", owner.GoBackMenu, "home")).Sized(248, 84).At(152, 254);
            paper.Add(PushButton.Primary("Play again", owner.PlayAgain)).Sized(248, 84).At(408, 254);
            viewBoard = panel.Add(PushButton.Secondary("View board", owner.ViewBoard, "eye")).Sized(296, 84).At(280, 584);
            emoji = panel.Add(new Image("hub/emoji/" + face)).Sized(224, 224).At(280, 176);
        }

        public string Headline { set => headline.Text = value; }

        public void Open(float fade, float scale, bool canViewBoard)
        {
            viewBoard.Active = canViewBoard;
            foreach (Node moving in (Node[])[background, panel, emoji, rays]) moving.StopMotion();
            Active = true;
            background.Opacity = 0;
            background.FadeTo(1, fade);
            panel.Scale = new(0);
            panel.ScaleTo(1, scale).Ease(Ease.OutBack);
            rays.TurnBy(360, 40).Ease(Ease.Linear).Repeat(-1);
            emoji.Rotation = -5;
            emoji.TurnTo(5, 0.9).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        }
    }
}
