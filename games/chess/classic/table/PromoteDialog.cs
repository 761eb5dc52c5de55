namespace Zolo.Chess;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Asks what a pawn on its last rank becomes.</summary>
public sealed class PromoteDialog : Node
{
    const string choices = "QRNB";

    readonly DialogFrame window = new();
    readonly PieceButton[] buttons;

    public PromoteDialog()
    {
        this.Fill();
        Active = false;
        Add(new Dim());
        Add(window).Anchored(0.5f, 0.5f).Sized(620, 300);
        window.Add(Texts.Title("Choose a piece", 40)).At(310, 46);
        string[] names = ["Queen", "Rook", "Knight", "Bishop"];
        buttons = [.. names.Select((name, i) => window.Add(new PieceButton(name, () => PromotePawn(i))).At(100 + i * 140, 182))];
        Attach(new OpenWindow { Main = buttons[0] });
    }

    public void Open(bool isWhite)
    {
        for (int i = 0; i < buttons.Length; i++) buttons[i].Show(isWhite ? choices[i] : char.ToLowerInvariant(choices[i]));
        Active = true;
        window.StopMotion();
        window.PopIn();
    }

    public void Close() => Active = false;

    public static void PromotePawn(int promotePiece) => Methods.OnPromotePawn(promotePiece is >= 0 and < 4 ? choices[promotePiece] : 'Q');

    /// <summary>A piece on a square of the board that shows it best.</summary>
    sealed class PieceButton : Button
    {
        readonly Image piece = new();
        bool isWhite;

        public PieceButton(string name, Action chosen) : base(name)
        {
            Clicked = chosen;
            Size = new(124, 124);
            Add(piece).Fill(8, 8, 8, 8);
        }

        public void Show(char letter)
        {
            isWhite = char.IsUpper(letter);
            piece.Art = PieceScript.Picture(letter);
        }

        protected override void Draw(Painter painter)
        {
            float down = 5 * Depth;
            painter.Rect(0, 8, Width, Height, Palette.Of(0x7A4318), 22);
            painter.Rect(0, down, Width, Height, isWhite ? Palette.Of(0xB0713A) : Palette.Of(0xF6DCAB), 22);
            painter.Frame(1.5f, down + 1.5f, Width - 3, Height - 3, Brush.White(IsHovered ? 0.75f : 0.4f), 3, 20);
            piece.Y = Height / 2 + down;
        }
    }
}
