namespace Zolo.Engine;

using System.Globalization;
using SkiaSharp;

/// <summary>One line of text that the player types. It takes the keys while it has the focus, and keeps the caret in sight.</summary>
public class TextField : Node, ITakesText
{
    readonly Label shown;
    string text = "";
    int caret;
    /// <summary>How far a long line is moved to the left.</summary>
    float moved;
    bool isChosen;

    public TextField(string hint, float size = 26, int weight = 500)
    {
        Hint = hint;
        Clips = true;
        shown = Add(new Label("", size, weight) { IsForeign = true, Longest = float.PositiveInfinity }).Pivoted(0, 0.5f);
        Tapped = _ =>
        {
            World.Input.Focus = this;
            isChosen = false;
        };
        Show();
    }

    public string Hint { get; }
    public int MaxLength { get; set; } = 100;
    public SKColor TextColour { get; set; } = new(0xFF, 0xF6, 0xE5);
    public SKColor? CaretColour { get; set; }
    public SKColor HintColour { get; set; } = new(0xE9, 0xC3, 0xD2);

    /// <summary>A text that has room enough stands in the middle.</summary>
    public bool IsCentred { get; init; }
    public float FontSize { get => shown.FontSize; set { shown.FontSize = value; Follow(); } }

    /// <summary>Called after every change by the player.</summary>
    public Action<string>? Changed { get; set; }
    /// <summary>The player pressed Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public bool HasFocus => World.Input.Focus == this;

    /// <summary>Takes the keys. What stands there from the last time stays until something else is typed.</summary>
    public void BeginAnew()
    {
        World.Input.Focus = this;
        ChooseAll();
    }

    public void ChooseAll() => isChosen = text.Length > 0;
    public string Chosen => isChosen ? text : "";

    public string Text
    {
        get => text;
        set
        {
            text = value;
            caret = text.Length;
            isChosen = false;
            Show();
        }
    }

    public void Type(string typed)
    {
        // What is pasted may have several lines, and more letters than there is room for.
        typed = new string([.. typed.ReplaceLineEndings(" ").Replace('\t', ' ').Where(static letter => !char.IsControl(letter))]);
        int room = Math.Max(0, MaxLength - (isChosen ? 0 : text.Length));
        if (typed.Length > room) typed = typed[..(room > 0 && char.IsHighSurrogate(typed[room - 1]) ? room - 1 : room)];
        if (typed.Length == 0) return;
        if (isChosen) Change(typed, typed.Length);
        else Change(text.Insert(caret, typed), caret + typed.Length);
    }

    public void Press(Key key)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete when isChosen: Change("", 0); break;
            case Key.Left when isChosen: caret = 0; break;
            case Key.Right when isChosen: caret = text.Length; break;
            case Key.Backspace when caret > 0: Change(text.Remove(PreviousLetter, caret - PreviousLetter), PreviousLetter); break;
            case Key.Delete when caret < text.Length: Change(text.Remove(caret, NextLetter - caret), caret); break;
            case Key.Left: caret = PreviousLetter; break;
            case Key.Right: caret = NextLetter; break;
            case Key.Home: caret = 0; break;
            case Key.End: caret = text.Length; break;
            case Key.Enter: Submitted?.Invoke(text); break;
        }
        if (key is Key.Left or Key.Right or Key.Home or Key.End) isChosen = false;
        Follow();
    }

    // A letter may be several characters long.
    int PreviousLetter => StringInfo.ParseCombiningCharacters(text).LastOrDefault(start => start < caret);
    int NextLetter => caret + StringInfo.GetNextTextElementLength(text, caret);

    public void LoseFocus() => isChosen = false;

    void Change(string now, int place)
    {
        text = now;
        caret = place;
        isChosen = false;
        Show();
        Changed?.Invoke(text);
    }

    void Show()
    {
        shown.Text = text.Length > 0 ? text : Hint;
        shown.Colour = text.Length > 0 ? TextColour : HintColour;
        Follow();
    }

    float CaretX
    {
        get
        {
            using var before = TextLayout.SetForeign(text[..caret], shown.Style, float.PositiveInfinity, shown.FontSize);
            return before.Size.X + 1;
        }
    }

    void Follow()
    {
        const float edge = 5;
        float x = CaretX, most = Math.Max(0, text.Length == 0 ? 0 : shown.Width + edge - Width);
        moved = Math.Clamp(moved, Math.Max(0, x + edge - Width), Math.Max(x - edge, Math.Max(0, x + edge - Width)));
        moved = Math.Min(moved, most);
        shown.Position = new(IsCentred && shown.Width < Width ? (Width - shown.Width) / 2 : -moved, Height / 2);
    }

    protected override void Resized()
    {
        if (shown is not null) Follow();
    }

    protected override void Draw(Painter painter)
    {
        if (!isChosen) return;
        float high = shown.FontSize * 1.4f;
        painter.Rect(shown.X - 3, (Height - high) / 2, shown.Width + 6, high, (CaretColour ?? TextColour).WithAlpha(70), 6);
    }

    protected override void DrawOver(Painter painter)
    {
        if (!HasFocus || isChosen || (!World.LoopsRest && World.RealNow % 1 > 0.5)) return;
        float x = CaretX + shown.X, high = shown.FontSize * 1.1f;
        painter.Rect(x, (Height - high) / 2, MathF.Max(2.5f, shown.FontSize * 0.08f), high, CaretColour ?? TextColour, 1);
    }

    protected override void OnActive(bool active)
    {
        if (!active && HasFocus) World.Input.Focus = null;
    }
}
