namespace VoradAroRavi;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards: tricks won and owed at every seat, who leads, what is trump.</summary>
public sealed class VoradAroRaviUIManager : TrickUIManager
{
    readonly FaceSigns targets = new(new(0.46f, 0.4f), size: 44), leaders = new(new(-0.46f, 0.4f), size: 42);

    public required VoradAroRaviTrumpHolder TrumpHolder { get; init; }
    public required TTFExchangeNotifier Exchange { get; init; }
    public TrumpSelector TrumpSelector { get; set; } = null!;
    public Caption Notifier { get; set; } = null!;
    public TurnSeat TurnSeat { get; set; } = null!;

    public override bool Bids => false;
    protected override string TextOfDeal(int deal) => $"Round {deal + 1}/{VoradAroRaviRules.MAX_GAME_COUNT} · Most tricks win";
    protected override string TextOfBid(TrickPlayer player) => $"{player.winCount} / {((VoradAroRaviPlayer)player).trick}";

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        foreach (var seat in Players.Cast<VoradAroRaviPlayer>()) targets.Show(View(seat.indexInPlayerPool), Pictures.Get("twothreefive/target-" + seat.trick));
    }

    public override void SetTurnIndicator(bool on)
    {
        base.SetTurnIndicator(on);
        SayOwnTurn(on);
    }

    /// <summary>Under the player's name, also while a trump or a card to exchange is asked for.</summary>
    public void SayOwnTurn(bool on) => TurnSeat.State = on ? "Your Turn" : "";

    public void ShowLeader(int leader)
    {
        for (int seat = 0; seat < AvatarPos.Length; seat++) leaders.Show(View(seat), seat == leader ? Pictures.Get("twothreefive/leader") : null);
    }

    // ---- whose cards lie in the middle

    readonly Dictionary<int, AwaySign> away = [];

    public string NameOf(int seat) => View(seat).AvatarName!.Text;

    /// <summary>The face of the seat walks to its cards; a ring keeps its place.</summary>
    public void MoveAvaterToMiddle(int seat)
    {
        if (away.ContainsKey(seat)) return;
        var holder = AvatarPos[seat];
        var face = View(seat).Node;
        away[seat] = holder.Add(new AwaySign(NameOf(seat))).At(holder.Size / 2);
        face.ToFront();
        face.MoveTo(() => MiddleFrom(holder), 0.4).Ease(Ease.InOutCubic);
    }

    Vector2 MiddleFrom(Node holder) => holder.Size / 2 + Exchange.Giver - holder.Position;

    /// <summary>The window has turned: a face that stands at its cards goes with them.</summary>
    public void KeepAtCards()
    {
        foreach (int seat in away.Keys) View(seat).Node.Position = MiddleFrom(AvatarPos[seat]);
    }

    public void MoveAvaterToParentOrigin(int seat)
    {
        if (!away.Remove(seat, out var sign)) return;
        sign.Destroy();
        View(seat).Node.MoveTo(AvatarPos[seat].Size / 2, 0.4).Ease(Ease.InOutCubic);
    }

    /// <summary>Says something over the table, or nothing.</summary>
    public void Notify(string? text)
    {
        if (text is null) Notifier.Hide();
        else Notifier.Say(text, 30);
    }

    public void StopAsking()
    {
        SayOwnTurn(false);
        TrumpSelector.Close();
        Exchange.Close();
        foreach (int seat in away.Keys.ToArray()) MoveAvaterToParentOrigin(seat);
        Notify(null);
    }
}
