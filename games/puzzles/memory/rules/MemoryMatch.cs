namespace Zolo.Memory;

using FENNIK_KIT;

public enum Side { Left, Right }

/// <summary>A card on the table. It keeps its place to the end.</summary>
public sealed class MemoryCard(CardType suit, int value, int place) : ICard
{
    public CardType CardType { get; set; } = suit;
    public int Value { get; set; } = value;

    /// <summary>Counted row by row.</summary>
    public int cardIndex { get; } = place;
    public bool IsTaken { get; internal set; }
}

/// <summary>
/// Six values in four suits face down, and two players who look for pairs. A turn has two cards; a pair scores and gives
/// another turn. The match knows no time: whoever keeps a clock says when it has run out.
/// </summary>
public sealed class MemoryMatch
{
    public const int Columns = 6, Rows = 4, Values = 6, Suits = 4;

    readonly Random random;
    readonly List<MemoryCard> open = [];
    readonly int[] scores = new int[2];

    public MemoryMatch(Random random, bool guided = false)
    {
        this.random = random;
        if (guided) Guide = new(this, random);
        Cards = Deal();
        Guide?.ShowTutorial();
    }

    public IReadOnlyList<MemoryCard> Cards { get; }

    /// <summary>What still lies there, in the order of places.</summary>
    public IReadOnlyList<MemoryCard> Table => [.. Cards.Where(static card => !card.IsTaken)];

    /// <summary>The cards of this turn that show their faces: never more than two.</summary>
    public IReadOnlyList<MemoryCard> Open => open;

    public Side Turn { get; private set; }
    public bool IsOver => Cards.All(static card => card.IsTaken);
    public int ScoreOf(Side side) => scores[(int)side];

    /// <summary>A tie belongs to the left.</summary>
    public Side Winner => scores[0] >= scores[1] ? Side.Left : Side.Right;

    /// <summary>Points at the first cards of a guided match, then nothing.</summary>
    public MemoryGuide? Guide { get; private set; }

    List<MemoryCard> Deal()
    {
        int[] values = [.. Enumerable.Range(2, 13)], suits = [.. Enumerable.Range(0, Suits)];
        random.Shuffle(values);
        var faces = values.Take(Values).SelectMany(value => suits.Select(suit => (Suit: (CardType)suit, Value: value))).ToArray();
        random.Shuffle(faces);
        return [.. faces.Select(static (face, place) => new MemoryCard(face.Suit, face.Value, place))];
    }

    /// <summary>Turns a card over; false when it may not be turned now.</summary>
    public bool Pick(MemoryCard card)
    {
        if (open.Count == 2 || card.IsTaken || open.Contains(card) || (Guide is { Pointed: { } pointed } && pointed != card)) return false;
        open.Add(card);
        if (open.Count == 1) Guide?.Lead(card);
        else if (Guide is { IsDone: true }) Guide = null;
        else Guide?.Rest();
        return true;
    }

    /// <summary>Judges the two open cards: a pair leaves the table, others are turned back and the turn passes.</summary>
    public bool CheckMatching()
    {
        bool isPair = open is [var first, var second] && first.Value == second.Value;
        if (isPair)
        {
            foreach (var card in open) card.IsTaken = true;
            scores[(int)Turn]++;
        }
        else Turn = 1 - Turn;
        open.Clear();
        if (isPair && !IsOver) Guide?.ShowTutorial();
        return isPair;
    }

    /// <summary>The clock has run out: an open card is turned back, and the other player moves. While the guide leads, nobody is hurried: false.</summary>
    public bool TimeOut()
    {
        if (Guide is { IsDone: false }) return false;
        Guide = null;
        open.Clear();
        Turn = 1 - Turn;
        return true;
    }

    /// <summary>What the computer turns over.</summary>
    public (MemoryCard First, MemoryCard Second) ChooseForComputer() => AiManager.Choose(this, random);
}
