using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace Connect4;

/// <summary>Asks who plays and with which colour, unless a restart has said so already.</summary>
public sealed class C4Menu(C4GameManager gameManager) : Component
{
    Node ways = null!, colours = null!;

    /// <summary>The colour that was chosen last.</summary>
    public bool yellowChoosed { get; private set; }

    protected override void Awake()
    {
        ways = Node.Add(new BoardGameMenu("hub/icons/connect-four-art",
            new("Play the computer", "robot", gameManager.PvComPlay),
            new("Two players", "people", gameManager.PvPPlay)));
        colours = Node.Add(new DialogFrame()).Anchored(0.5f, 0.5f).Sized(560, 430);
        colours.Add(Texts.Title("Choose your colour", 38)).Anchored(0.5f, 0).At(0, 46);
        colours.Add(new PieceButton("Red", C4Side.Red, gameManager.RedChoose)).At(160, 252);
        colours.Add(new PieceButton("Yellow", C4Side.Yellow, gameManager.YellowChoose)).At(400, 252);
    }

    public void Init()
    {
        HideChooseMenu();
        if (C4CommandExecuter.IsCommandExist(out var command))
        {
            gameManager.pvcom = command.pvcom;
            ChooseGamePiece(command.isyellow);
        }
        else ShowMenu();
    }

    public void PlayGame(bool pvcom)
    {
        Log.Info("PLAY GAME: ");
        gameManager.pvcom = pvcom;
        HideMenu();
        ShowChooseMenu();
    }

    public void ChooseGamePiece(bool yellow)
    {
        Log.Info("CHOOSE GAME PIECE GREEN: " + yellow);
        yellowChoosed = yellow;
        HideMenu();
        HideChooseMenu();
        gameManager.InitializeGame(yellow ? [C4Side.Yellow, C4Side.Red] : [C4Side.Red, C4Side.Yellow]);
    }

    public void ShowMenu() => ways.Active = true;
    public void HideMenu() => ways.Active = false;

    public void ShowChooseMenu()
    {
        colours.Active = true;
        colours.PopIn();
    }

    public void HideChooseMenu() => colours.Active = false;

    /// <summary>A large piece to press.</summary>
    sealed class PieceButton : Button
    {
        readonly Image piece;

        public PieceButton(string name, C4Side side, Action chosen) : base(name)
        {
            Clicked = chosen;
            Size = new(200, 260);
            piece = Add(new Image(side.Piece)).Sized(176, 176).At(100, 100);
            Add(Texts.BodyOnPaper(name)).At(100, 224);
        }

        protected override void Draw(Painter painter) => piece.Scale = new(1 - 0.06f * Depth + (IsHovered ? 0.04f : 0));
    }
}
