namespace CallBreak;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class CallBreakCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class CallBreakDeck : TrickDeck<CallBreakCard>;

public sealed class CallBreakPlayerPool : TrickPlayerPool<CallBreakPlayer>;

/// <summary>A seat with its scores of the match.</summary>
public sealed class CallBreakPlayer : TrickPlayer
{
    /// <summary>The tricks beyond the bid, deal by deal.</summary>
    public List<int> extraPoints = [];

    /// <summary>The match total in hundredths: as fractions, equal totals would not always be equal.</summary>
    public int hundredths;

    public float total => hundredths / 100f;

    public void Book(DealScore score)
    {
        extraPoints.Add(score.Overtricks);
        hundredths += score.Hundredths;
    }

    public override int CalculateCall() =>
        CallBreakBot.CalculateCall(TrickBot.GetCardPackStrength(distributedCards, CallBreakRules.Tricks.Trump, World.Random), World.Random);

    public override void BidCall(Action onCallComplete)
    {
        base.BidCall(onCallComplete);
        Log.Info("callbreak calling :::" + indexInPlayerPool);
    }

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => CallBreakRules.LegalCards(distributedCards, trick);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) => CallBreakBot.Choose(distributedCards, trick, gone);
}
