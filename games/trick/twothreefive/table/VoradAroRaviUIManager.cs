namespace VoradAroRavi;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards: tricks won and owed at every seat, who leads, what is trump.</summary>
public sealed class VoradAroRaviUIManager : TrickUIManager
{
    readonly FaceSigns targets = new(new(0.46f, 0.4f), size: 44), leaders = new(new(-0.46f, 0.4f), size: 42);

    public required TrumpHolder TrumpHolder { get; init; }
    public required ExchangeView Exchange { get; init; }
    public TrumpSelector TrumpSelector { get; set; } = null!;
    public Caption Notifier { get; set; } = null!;

    public override bool Bids => false;
    protected override string TextOfDeal(int deal) => $"Round {deal + 1}/{VoradAroRaviRules.MAX_GAME_COUNT}";
    protected override string TextOfBid(TrickPlayer player) => $"{player.winCount} / {((VoradAroRaviPlayer)player).trick}";

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        foreach (var seat in Players.Cast<VoradAroRaviPlayer>()) targets.Show(View(seat.indexInPlayerPool), Pictures.Get("twothreefive/target-" + seat.trick));
    }

    public void ShowLeader(int leader)
    {
        for (int seat = 0; seat < AvatarPos.Length; seat++) leaders.Show(View(seat), seat == leader ? Pictures.Get("twothreefive/leader") : null);
    }

    /// <summary>Says something over the table, or nothing.</summary>
    public void Notify(string? text)
    {
        if (text is null) Notifier.Hide();
        else Notifier.Say(text, 30);
    }

    public void StopAsking()
    {
        TrumpSelector.Close();
        Exchange.Close();
        Notify(null);
    }
}
