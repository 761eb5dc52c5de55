using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How the two teams look: the player's in sky with a diamond, the others' in ruby with a heart.</summary>
public sealed record TeamLook(PlayerTone Colours, Tone Plate, Tone Paper, string Sheet)
{
    public static readonly TeamLook[] All =
    [
        new(Palette.Players[2], new(0x3C74D6, 0x173C8C, 0x0D2460, 0xFFFFFF), new(0xD6E6FF, 0xB4D0FA, 0x8FB0E6, 0x4A1440), "spades/team-sky"),
        new(Palette.Players[0], new(0xD23A56, 0x7E1231, 0x560A20, 0xFFFFFF), new(0xFFDDDE, 0xF8B9C0, 0xE592A0, 0x4A1440), "spades/team-ruby"),
    ];

    public static TeamLook Of(int seat) => All[SpadesRules.TeamOf(seat)];

    public Picture Badge => Pictures.Get("table/seat/badge-" + Colours.Name);

    /// <summary>Dresses a seat in the colours of its team.</summary>
    /// <param name="side">of the badge from the middle of the face, in face widths</param>
    public Node Dress(Node seat, float side)
    {
        var view = seat.Get<AvatarUI>()!;
        view.BorderImage!.Art = Pictures.Get("table/seat/ring-" + Colours.Name);
        foreach (var plate in seat.GetAllBelow<Plate>()) plate.Tone = Plate;
        var face = view.AvatarImage!;
        face.Parent!.Add(new Image(Badge, "Team")).Sized(36, 36).At(face.Position + face.Size * new System.Numerics.Vector2(side, 0.4f)).TakesInput = false;
        return seat;
    }
}

/// <summary>What a team has bid, taken and carries, and above that its total of the match.</summary>
public sealed class TeamPlate : Node
{
    readonly Label total = new("0", 40, 800, Palette.Ivory) { Lip = (Palette.Of(0x4A0F3E), 3) };
    readonly Label[] figures = [.. Enumerable.Range(0, 3).Select(static _ => new Label("0", 26, 800, SKColors.White))];

    public TeamPlate(TeamLook look) : base("Team plate")
    {
        Size = new(322, 92);
        Add(new Image(look.Sheet)).Sized(322, 92).At(Size / 2);
        for (int i = 0; i < figures.Length; i++) Add(figures[i]).At(111 + 80 * i, 54);
        bool isOwn = look == TeamLook.All[0];
        Add(total).At(isOwn ? 151 : 171, -52).Wide(isOwn ? 202 : 120, -67);
    }

    public void ShowMatch(int total, int bags)
    {
        this.total.Text = SpadesScoreboardItem.Text(total);
        Set(2, bags);
    }

    public void ShowDeal(int bid, int won)
    {
        Set(0, bid);
        Set(1, won);
    }

    void Set(int figure, int value)
    {
        string text = SpadesScoreboardItem.Text(value);
        if (figures[figure].Text == text) return;
        figures[figure].Text = text;
        figures[figure].FinishMotion();
        figures[figure].Punch(0.4f, 0.3, 1);
    }
}
