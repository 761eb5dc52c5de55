using Zolo.Engine;

/// <summary>A name in several lines of different sizes, with a copy below it as its shadow.</summary>
public sealed class CustomLogo : Component
{
    public Label? ActualText { get; init; }
    public Label? ActualTextShadow { get; init; }
    public int TextFont { get; init; } = 800;

    public string FirstLine { get; init; } = "";
    public List<string> OtherLines { get; init; } = [];
    public bool ShowShadow { get; init; } = true;

    public int LineSize { get; init; } = 64;
    /// <summary>One for each of the other lines; 0 keeps the first line's size.</summary>
    public List<int> OtherLineSize { get; init; } = [];
    public float LineSpacing { get; init; } = 1.1f;

    protected override void Start() => ApplyChanges();

    public void ApplyChanges()
    {
        if (OtherLineSize.Count > OtherLines.Count) OtherLineSize.RemoveAt(OtherLineSize.Count - 1);
        string text = FirstLine;
        for (int i = 0; i < OtherLines.Count; i++)
        {
            if (OtherLines[i].Length == 0) continue;
            int size = OtherLineSize.ElementAtOrDefault(i);
            text += size > 0 ? $"\n<size={size}>{OtherLines[i]}</size>" : "\n" + OtherLines[i];
        }
        Write(ActualText, text);
        Write(ActualTextShadow, ShowShadow ? text : "");
    }

    void Write(Label? label, string text)
    {
        if (label is null) return;
        label.Style = label.Style with { Size = LineSize, Weight = TextFont, LineHeight = LineSpacing };
        label.Text = text;
    }
}
