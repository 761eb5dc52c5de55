/*
 * Shows a player's card and lays it out anew for each record it gets. PlayerFigures.Of turns the
 * backend's Player into figures, and PlayerPanel.Show takes them. The constructor builds the nodes
 * once; Show then changes their texts, places and visibility, and passes a score on to Fill. Face
 * alone can be set later, without a new layout. The fixed numbers are coordinates on a paper 664
 * wide, so a change of one width usually touches its neighbours.
 */
namespace Zolo.Online;

using System.Globalization;
using SkiaSharp;
using TrovServer;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Who a player is. What nobody has told stays empty, and the panel does without it.</summary>
public sealed record PlayerFigures(string Name, Picture? Face = null)
{
    public string Country { get; init; } = "";
    /// <summary>
    /// Null lets the country's text start at the left edge. Of gives a flag only for a named
    /// country, and that is the globe for one that Flags does not draw.
    /// </summary>
    public Picture? Flag { get; init; }
    public string PlayerId { get; init; } = "";
    /// <summary>
    /// Null hides the whole lower part and makes the paper 176 high instead of 368.
    /// </summary>
    public PlayerScore? Score { get; init; }

    /// <summary>As the game backend knows the player.</summary>
    public static PlayerFigures Of(Player player) => new(player.name, player.playerPicture)
    {
        Country = player.country, Flag = player.country.Length > 0 ? Flags.Of(player.country) : null, PlayerId = player.userId,
        Score = new(player.currentCoin, player.level, player.currentXP, player.targetXP, player.totalWinMatch, player.totalPlayedMatch, player.totalWinCoin),
    };
}

/// <summary>What a player has won so far.</summary>
public sealed record PlayerScore(int Coins, int Level, int XP, int TargetXP, int Won, int Played, int Winnings)
{
    /// <summary>In whole hundredths, never rounded up.</summary>
    public long WinRate => Won == 0 || Played == 0 ? 0 : Won * 100L / Played;
}

/// <summary>The paper on which a player stands: face, name and country, and below them the score if there is one.</summary>
public sealed class PlayerPanel : Panel
{
    const float margin = 26, wide = 664;

    readonly Portrait portrait = new(62);
    readonly Label name = Foreign(34, 800, Palette.Plum), country = Foreign(24, 500, Palette.Mauve), id = Foreign(20, 600, Palette.Mauve);
    readonly Image flag = new() { Size = new(36) };
    /// <summary>
    /// Holds the purse, level, bar and cells, so that one Active switches them together.
    /// </summary>
    readonly Node score = new Node("Score").Sized(wide, 0);
    readonly Label coins = new("", 28, 800, Palette.Gold) { Fits = true };
    readonly Label level = new("", 28, 800, Palette.Plum) { Align = Align.Left, Fits = true };
    readonly Label xp = new("", 22, 700, Palette.Plum) { Align = Align.Right, Fits = true };
    readonly Label wanted = new("", 20, 600, Palette.Mauve);
    readonly ProgressBar bar = new(wide - 2 * margin) { Height = 30 };
    readonly Cell won = new(), rate = new(), winnings = new();

    public PlayerPanel()
    {
        Name = "Player";
        Add(portrait).At(90, 84);
        Add(name);
        Add(flag).At(190, 98);
        Add(country);
        Add(id);
        Add(score).Pivoted(0, 0);
        var purse = score.Add(new Plate { Radius = 28 }).Sized(192, 56).At(542, 56);
        purse.Add(new Image("table/chips/coin-1", "Coin")).Sized(62, 62).At(20, 29);
        purse.Add(coins).Sized(124, 40).At(118, 28);
        score.Add(level).Sized(280, 36).At(margin + 140, 182);
        score.Add(xp).Sized(320, 30).At(wide - margin - 160, 183);
        score.Add(bar).At(wide / 2, 219);
        score.Add(wanted).At(wide / 2, 253);
        score.Add(won).At(margin + 98, 307);
        score.Add(rate).At(wide / 2, 307);
        score.Add(winnings).At(wide - margin - 98, 307);
        // Gives the panel its size and first layout before any player is known: no flag, no score,
        // and the placeholder face.
        Show(new(""));
    }

    /// <summary>
    /// Static because the field initialisers call it, and they can't reach instance members.
    /// </summary>
    static Label Foreign(float size, int weight, SKColor colour) => new("", size, weight, colour) { IsForeign = true, Fits = true, Align = Align.Left };

    /// <summary>The picture may come later than the rest.</summary>
    public Picture? Face { set => portrait.Show(value); }

    public void Show(PlayerFigures who)
    {
        // A null face brings the placeholder back, so a record shown after a late picture must
        // carry that picture itself.
        Face = who.Face;
        // The texts start at 172. Without a score they reach 172 + 466 = 638, the right margin;
        // with one they end at 430, before the purse, whose left edge is 542 - 96 = 446.
        float room = who.Score is null ? 466 : 258;
        name.Text = who.Name;
        country.Text = who.Country;
        id.Text = who.PlayerId.Length == 0 ? "" : "Player ID : " + who.PlayerId;
        flag.Art = who.Flag;
        flag.Active = who.Flag is not null;
        // Counts the empty lines among country and id. Each moves the start down by 18, about half
        // a line, which keeps the rest near the middle: with all lines the name stands at 47 + 4 =
        // 51, a name alone at 47 + 36 + 4 = 87 of 176.
        int missing = (country.Text.Length == 0 && !flag.Active ? 1 : 0) + (id.Text.Length == 0 ? 1 : 0);
        float left = flag.Active ? 218 : 172, line = 47 + 18 * missing;
        Place(name, 172, room, 44);
        // Behind a flag the text starts 46 further right and is 46 narrower, so its right edge
        // stays where the name's is.
        Place(country, left, room - left + 172, 32);
        Place(id, 172, room, 28);
        // Only after the country is placed, because the flag follows its height.
        flag.Y = country.Y + 1;
        score.Active = who.Score is not null;
        if (who.Score is { } told) Fill(told);
        Size = new(wide, who.Score is null ? 176 : 368);

        // What is empty leaves its line to the next.
        void Place(Label label, float x, float width, float high)
        {
            label.Sized(width, high).At(x + width / 2, line + 4);
            // A flag without a country's name still keeps its line. With nothing empty the middles
            // lie at 51, 97 and 134.
            if (label.Text.Length > 0 || label == country && flag.Active) line += label == name ? 46 : 37;
        }
    }

    void Fill(PlayerScore told)
    {
        coins.Text = Plain(told.Coins);
        level.Text = "Level : " + Plain(told.Level);
        xp.Text = $"XP : {Plain(told.XP)} / {Plain(told.TargetXP)}";
        // Subtracts as long, so that extreme figures don't overflow, and stops at 0 once the
        // target is passed: 120 of 100 leaves 0.
        wanted.Text = $"Get {Plain(Math.Max(0, (long)told.TargetXP - told.XP))} more xp to level up";
        // A target of zero would divide by zero. The cast keeps the fraction, as 30 / 120 in whole
        // numbers would be 0 and not 0.25.
        bar.Value = told.TargetXP <= 0 ? 0 : (float)told.XP / told.TargetXP;
        won.Text = $"Games Won : {Plain(told.Won)} of {Plain(told.Played)}";
        // 86 won of 143 gives 8600 / 143, shown as 60.
        rate.Text = $"Win Rate : {Plain(told.WinRate)} %";
        winnings.Text = "Total Winnings : " + Plain(told.Winnings);
    }

    /// <summary>
    /// Takes a long so that the win rate fits as well as the int figures.
    /// </summary>
    static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>A figure under what it counts: "Games Won : 86 of 143" stands in two lines.</summary>
    sealed class Cell : Node
    {
        readonly Label heading = new("", 20, 600, Palette.Of(0x8A4A2A)), figure = new("", 24, 800, Palette.Plum) { Fits = true };

        public Cell()
        {
            Size = new(196, 66);
            Add(heading).At(98, 18);
            Add(figure).Sized(184, 34).At(98, 45);
        }

        public string Text
        {
            set
            {
                // The first part becomes the heading and the last the figure, so the texts in Fill
                // must keep " : " with both spaces. A text without it would stand in both lines.
                var parts = value.Split(" : ");
                Name = heading.Text = parts[0];
                figure.Text = parts[^1];
            }
        }

        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, Palette.Of(0xF8DDB2), 16);
    }
}
