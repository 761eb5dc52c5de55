namespace Zolo.Engine;

using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

/// <summary>
/// Sets what people elsewhere have typed, as names: one line in any script. What the house's typeface lacks is set in a
/// face of this machine, joined and directed as its script asks.
/// </summary>
static class ForeignText
{
    /// <summary>More than any line on a screen holds.</summary>
    public const int MostLetters = 1000;
    const int mostMarks = 4, mostInSentence = 20, unit = 1 << 16;
    const char nameBegins = '\u2068', nameEnds = '\u2069';   // Unicode's own signs; nothing is drawn for them

    public readonly record struct Run(SKTextBlob? Blob, float Width);

    /// <summary>A machine's face with what shaping needs of it.</summary>
    sealed record Shaped(SKFont Letters, HarfBuzzSharp.Font Font);

    static readonly object gate = new();
    static readonly Dictionary<int, Shaped?> letters = [];
    static readonly Dictionary<string, Shaped> shaped = [];
    /// <summary>For systems whose fonts cannot be asked for a letter: all that lie in their folders, the plainest first.</summary>
    static readonly Lazy<SKFont[]> machine = new(static () =>
    [
        .. from folder in (string[])["/usr/share/fonts", "/usr/local/share/fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts")]
           where Directory.Exists(folder)
           from file in Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
           where Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc"
           let name = Path.GetFileNameWithoutExtension(file)
           orderby ((string[])["Mono", "Serif", "Italic", "Oblique", "Condensed", "Light", "Thin", "Black"])
               .Count(name.Contains), name.Contains("Bold") ? 0 : 1, name
           let face = SKTypeface.FromFile(file)
           where face is not null
           select new SKFont(face),
    ]);

    /// <summary>The text without what would break its line, turn its neighbours round or pile up over it.</summary>
    /// <param name="keepsNames">the marks of <see cref="InSentence"/> stay, for two names beside each other</param>
    public static string OneLine(string text, bool keepsNames = false)
    {
        var line = new StringBuilder();
        int marks = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (line.Length >= MostLetters) return line.Append('…').ToString();
            var kind = Rune.GetUnicodeCategory(rune);
            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks > mostMarks) continue;
            if (kind is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator) line.Append(' ');
            else if (kind != UnicodeCategory.Format || rune.Value is 0x200C or 0x200D   // these two join letters
                || (keepsNames && rune.Value is nameBegins or nameEnds)) line.Append(rune.ToString());
        }
        return line.ToString();
    }

    /// <summary>A name made fit for a sentence of the house: short, and marked where it has tags or letters of its own.</summary>
    public static string InSentence(string name)
    {
        name = OneLine(name);
        int[] letters = StringInfo.ParseCombiningCharacters(name);
        if (letters.Length > mostInSentence) name = name[..letters[mostInSentence - 1]].TrimEnd() + "…";
        // Whoever breaks the sentence at a blank would tear the marks apart.
        return IsHouse(name) && !name.Contains('<') ? name : nameBegins + name.Replace(' ', '\u00A0') + nameEnds;
    }

    /// <summary>Where the name ends that begins here; the same place when none does.</summary>
    public static int Pass(string text, int at) => text[at] == nameBegins ? Math.Max(at, text.IndexOf(nameEnds, at)) : at;

    /// <summary>The parts of a line from left to right. A name in it runs as its own letters do.</summary>
    public static List<Run> Set(string line, float size, int weight)
    {
        if (IsHouse(line)) return [House(line, size, weight)];
        var runs = new List<Run>();
        foreach (string words in line.Split(nameBegins, nameEnds))
        {
            int from = runs.Count;
            bool leftwards = words.EnumerateRunes().FirstOrDefault(Rune.IsLetter) is var first && IsLeftwards(first);
            foreach (var (text, face) in Parts(words))
                runs.Insert(leftwards ? from : runs.Count, face is null ? House(text, size, weight) : Shape(text, face, size));
        }
        return runs;
    }

    /// <summary>Cuts a line at blanks so that each part fits the width, and inside a word only when that is longer.</summary>
    public static List<string> Break(string line, float width, float size, int weight)
    {
        var lines = new List<string>();
        int from = 0, at = 0;
        float used = 0;
        foreach (string word in TextLayout.Words(line))
        {
            float wide = Measure(word.TrimEnd(' '), size, weight);
            if (used + wide > width) Cut();
            if (wide <= width) Go(word, Measure(word, size, weight));
            else foreach (string letter in Letters(word))
            {
                float one = Measure(letter, size, weight);
                if (used + one > width) Cut();
                Go(letter, one);
            }
        }
        lines.Add(line[from..].TrimEnd(' '));
        return lines;

        void Go(string part, float wide) => (at, used) = (at + part.Length, used + wide);

        void Cut()
        {
            if (at == from) return;
            lines.Add(line[from..at].TrimEnd(' '));
            (from, used) = (at, 0);
        }
    }

    public static float Measure(string line, float size, int weight)
    {
        if (IsHouse(line)) return HouseWidth(line, size, weight);
        float wide = 0;
        foreach (var run in Set(line, size, weight))
        {
            run.Blob?.Dispose();
            wide += run.Width;
        }
        return wide;
    }

    static IEnumerable<string> Letters(string word)
    {
        for (var letters = StringInfo.GetTextElementEnumerator(word); letters.MoveNext(); ) yield return letters.GetTextElement();
    }

    static Run House(string text, float size, int weight) => new(TextLayout.Blob(text, size, weight), HouseWidth(text, size, weight));

    static float HouseWidth(string text, float size, int weight) =>
        Fonts.Get(size, weight).MeasureText(text) + Fonts.Spacing(size, weight) * text.Length;

    static List<(string Text, Shaped? Face)> Parts(string line)
    {
        var parts = new List<(string Text, Shaped? Face)>();
        var now = (Face: (Shaped?)null, Leftwards: false);
        int from = 0, at = 0;
        foreach (var rune in line.EnumerateRunes())
        {
            bool follows = at > 0 && IsBlankOrMark(rune) && (now.Face is null ? IsHouse(rune) : now.Face.Letters.ContainsGlyph(rune.Value));
            // Blanks and marks stay with the letters before them, which they may belong to.
            var next = follows || rune.Value is 0x200C or 0x200D or 0xFE0F ? now : (FaceOf(rune), IsLeftwards(rune));
            if (next != now && at > from)
            {
                // A blank between two directions belongs to neither, or it would end up on the far side.
                string part = line[from..at], letters = part.TrimEnd(' ');
                if (letters.Length > 0) parts.Add((letters, now.Face));
                if (letters.Length < part.Length) parts.Add((part[letters.Length..], null));
                from = at;
            }
            now = next;
            at += rune.Utf16SequenceLength;
        }
        if (at > from) parts.Add((line[from..at], now.Face));
        return parts;
    }

    static bool IsBlankOrMark(Rune rune) =>
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.SpaceSeparator or UnicodeCategory.NonSpacingMark
            or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>The house's typeface has all of its letters. Every text of the program is asked, so it costs next to nothing.</summary>
    static bool IsHouse(string text)
    {
        if (Ascii.IsValid(text)) return true;
        foreach (var rune in text.EnumerateRunes())
            if (!IsHouse(rune)) return false;
        return true;
    }

    static bool IsHouse(Rune rune) => rune.IsAscii || Fonts.Get(20, 600).ContainsGlyph(rune.Value);

    static bool IsLeftwards(Rune rune) =>
        Rune.IsLetter(rune) && rune.Value is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00
            or >= 0xFE70 and < 0xFF00 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000;

    /// <summary>The machine's face for a letter; nothing when the house's has it, or nobody's.</summary>
    static Shaped? FaceOf(Rune rune)
    {
        if (IsHouse(rune)) return null;
        lock (gate)
        {
            if (letters.TryGetValue(rune.Value, out var known)) return known;
            var face = SKFontManager.Default.MatchCharacter(rune.Value) is { } found
                ? new SKFont(found)
                : Array.Find(machine.Value, one => one.ContainsGlyph(rune.Value));
            return letters[rune.Value] = face is null ? null : Prepare(face);
        }
    }

    static Shaped Prepare(SKFont letters)
    {
        var face = letters.Typeface;
        string name = $"{face.FamilyName} {face.FontWeight} {face.FontSlant}";
        if (shaped.TryGetValue(name, out var known)) return known;
        using var stream = face.OpenStream(out int index);
        // The shaper reads the file again and again, and keeps no array from being collected. A face stays for good.
        nint file = Marshal.AllocHGlobal(stream.Length);
        stream.Read(file, stream.Length);
        var font = new HarfBuzzSharp.Font(new Face(new Blob(file, stream.Length, MemoryMode.ReadOnly), index));
        font.SetScale(unit, unit);
        return shaped[name] = new(letters, font);
    }

    static Run Shape(string text, Shaped face, float size)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        lock (gate) face.Font.Shape(buffer);
        var (infos, places) = (buffer.GlyphInfos, buffer.GlyphPositions);
        var glyphs = new ushort[infos.Length];
        var points = new SKPoint[infos.Length];
        float x = 0, scale = size / unit;
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            points[i] = new(x + places[i].XOffset * scale, -places[i].YOffset * scale);
            x += places[i].XAdvance * scale;
        }
        using var font = new SKFont(face.Letters.Typeface, size) { Subpixel = true,
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, LinearMetrics = true };
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(glyphs, font, points);
        return new(builder.Build(), x);
    }
}
