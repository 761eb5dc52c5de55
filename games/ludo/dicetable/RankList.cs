namespace Zolo.DiceTable;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloUI;

/// <summary>The end of a match for up to four: everybody in order of rank, and the way on.</summary>
public sealed class RankList : Node
{
    const float width = 600, row = 92;

    /// <summary>What a seat's plate says once its place is known.</summary>
    public static readonly IReadOnlyList<string> Places = ["1st", "2nd", "3rd", "4th"];

    /// <param name="ranked">the plates of the seats, the best first</param>
    public RankList(string title, IReadOnlyList<BoardGameProfile> ranked, bool isWon) : base("Ranking")
    {
        this.Fill();
        Add(new Dim());
        float high = DialogFrame.Band + ranked.Count * row + 168;
        var dialog = Add(new DialogFrame()).Anchored(0.5f, 0.5f).Sized(width, high);
        dialog.Add(Texts.Title(title, 40)).At(width / 2, 46);
        for (int i = 0; i < ranked.Count; i++) dialog.Add(new Row(i + 1, ranked[i])).At(width / 2, DialogFrame.Band + 16 + row * (i + 0.5f));
        dialog.Add(PushButton.Secondary("Menu", static () => Hub.Instance?.CloseGame(), "home")).Sized(248, 84).At(width / 2 - 132, high - 88);
        dialog.Add(PushButton.Primary("Play again", static () => Hub.Instance?.RestartCurrentGameLevel())).Sized(248, 84).At(width / 2 + 132, high - 88);
        dialog.PopIn();
        AudioManager.instance?.PlayAudioClip(isWon ? "match-won" : "match-lost", 1);
        if (isWon) confetti = Add(new Particles());
    }

    readonly Particles? confetti;

    protected override void OnActive(bool active)
    {
        if (active) confetti?.Burst(Spray.Confetti, new(Width / 2, Height * 0.4f));
    }

    sealed class Row : Node
    {
        public Row(int rank, BoardGameProfile seat) : base($"Rank {rank}")
        {
            Size = new(width - 96, row - 12);
            Add(new Plate { Radius = 24 }).Fill();
            var number = rank == 1 ? (Node)new Image("table/seat/crown").Sized(52, 40) : Texts.Big($"{rank}", 40);
            Add(number).At(48, Height / 2);
            Add(new Image(seat.FacePicture)).Sized(60, 60).At(122, Height / 2);
            Add(new Label(seat.PlayerName, 28, 700)).Anchored(0, 0.5f).At(172, 0).Pivot = new(0, 0.5f);
            if (seat.Badge is { } badge) Add(new Image(badge)).Sized(44, 44).At(Width - 48, Height / 2);
        }
    }
}
