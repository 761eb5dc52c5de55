namespace ZoloUI;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What a player plays: its name, its colour, its piece.</summary>
public sealed record Side(string Name, SKColor Colour, Picture? Piece = null);

/// <summary>Somebody at the table. The person at this screen has no name here: the plate knows it.</summary>
public sealed record Sitter(int Seat, Side Side, string Name = "", AvatarProfile? Face = null);

/// <summary>One answer: its words, with a sign of the house or a piece of the game.</summary>
public sealed record Choice(string Text, string? Sign = null, Picture? Piece = null)
{
    public static implicit operator Choice(Side side) => new(side.Name, Piece: side.Piece);
}

/// <summary>Something to know before a match: who plays, which colour, how large a board.</summary>
public sealed class Question(string text, params Choice[] choices)
{
    readonly Choice[] choices = choices;

    /// <summary>Who plays: the first screen of most board games, with the game's picture.</summary>
    /// <param name="behind">what moves behind the picture</param>
    public static Question WhoPlays(string art, Func<Node>? behind = null) =>
        new("", new Choice("Play the computer", "robot"), new Choice("Two players", "people")) { Art = art, Behind = behind };

    /// <summary>With a picture the question is a screen of its own, otherwise a dialog.</summary>
    public string? Art { get; init; }

    Func<Node>? Behind { get; init; }

    /// <summary>The answer where nobody is asked.</summary>
    public int Usual { get; init; }

    /// <summary>The number of the choice.</summary>
    public int Answer { get; internal set; }

    /// <summary>The button of the usual answer, which a key presses too.</summary>
    internal Button? Expected { get; private set; }

    /// <param name="beside">smaller questions on the same sheet; they have their usual answers until others are chosen</param>
    internal Node Show(Action<int> answered, params ReadOnlySpan<Question> beside)
    {
        Expected = null;
        if (Art is not null)
        {
            var menu = new BoardGameMenu(Art, [.. choices.Select((choice, i) => new PlayWay(choice.Text, choice.Sign!, () => answered(i)))]);
            if (Behind is not null) menu.Insert(0, Behind());
            return menu;
        }
        var dialog = new DialogFrame().Anchored(0.5f, 0.5f);
        bool pieces = choices[0].Piece is not null, isTight = choices.Length > 2;   // four pieces fit an upright window
        Stack answers = pieces ? new Row(isTight ? 8 : 40) : new Column(16);
        dialog.Add(answers);
        int usual = Usual < choices.Length ? Usual : 0;   // it may be one that is only taken unasked
        for (int i = 0; i < choices.Length; i++)
        {
            int answer = i;
            var choice = choices[i];
            bool isUsual = i == usual;
            var button = answers.Add<Button>(pieces ? new PieceButton(choice, isTight ? 140 : 200, () => answered(answer))
                : new PushButton(choice.Text, isUsual ? Palette.Marigold : Palette.Amethyst, () => answered(answer), choice.Sign, 436, 84));
            if (isUsual) Expected = button;
        }
        answers.Sized(pieces ? 0 : 436, pieces ? 260 : 0).FitsContent = true;
        float width = Math.Max(560, answers.Width + (isTight ? 72 : 120)), top = DialogFrame.Band + 28;
        foreach (var question in beside)
        {
            var row = dialog.Add(new OptionRow(question, width - 72));
            row.At(width / 2, top + row.Height / 2);
            top += row.Height + 24;
        }
        dialog.Sized(width, top + answers.Height + 50);
        answers.At(width / 2, top + answers.Height / 2);
        dialog.Add(Texts.Title(text, 38)).Anchored(0.5f, 0).At(0, 46);
        dialog.PopIn();
        return dialog;
    }

    /// <summary>The answers side by side; the chosen one shines.</summary>
    sealed class OptionRow : Node
    {
        const float gap = 10;

        public OptionRow(Question question, float width)
        {
            Size = new(width, 72);
            var choices = question.choices;
            var buttons = new PushButton[choices.Length];
            float each = (width + gap) / choices.Length;
            for (int i = 0; i < choices.Length; i++)
            {
                int answer = i;
                buttons[i] = Add(new PushButton(choices[i].Text, Palette.Amethyst, () => Choose(answer), width: each - gap, height: Height) { FontSize = 21 });
                buttons[i].At(each * (i + 0.5f) - gap / 2, Height / 2);
            }
            Choose(question.Usual);

            void Choose(int answer)
            {
                question.Answer = answer;
                for (int i = 0; i < buttons.Length; i++) buttons[i].Tone = i == answer ? Palette.Marigold : Palette.Amethyst;
            }
        }
    }

    /// <summary>A large piece to press.</summary>
    sealed class PieceButton : Button
    {
        readonly Image piece;

        public PieceButton(Choice choice, float width, Action chosen) : base(choice.Text)
        {
            Clicked = chosen;
            Size = new(width, 240);
            piece = Add(new Image(choice.Piece!)).Sized(176, 176).At(width / 2, 100);
            Add(Texts.BodyOnPaper(choice.Text)).At(width / 2, 220);
        }

        protected override void Draw(Painter painter) => piece.Scale = new(1 - 0.06f * Depth + (IsHovered ? 0.04f : 0));
    }
}
