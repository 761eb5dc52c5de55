namespace Match3;

using FENNIK_KIT;
using Zolo.CardLines;

/// <summary>The figures of the game, and the small questions that many ask.</summary>
public static class M3Globals
{
    public const int MAX_ROWS_IN_TABLE = 7, MAX_COLUMN_IN_TABLE = 5, MAX_CELLS_IN_TABLE = MAX_ROWS_IN_TABLE * MAX_COLUMN_IN_TABLE;
    public const int PRE_CACHE_AMOUNT = 12, MIN_PLAYER = 0, MAX_PLAYER = 2;

    // Seconds.
    public const float FRAME_LOAD_TIME = 2, CARD_PASS_TIME = 0.5f, CARD_FLIP_TIME = 0.25f, CARD_POPUP_TIME = CARD_FLIP_TIME;
    public const float PLAYER_LOAD_TIME = 30, MIN_AI_DECISION_TIME = 3, MAX_AI_DECISION_TIME = 6;
    public const float COMBO_TOTAL_SHOW_TIME = FRAME_LOAD_TIME / 2, SCORE_NOTIFIER_TIME = 4, GAME_START_END_DELAY = 1;
    public const float MASK_FADE_TIME = 0.2f;

    public const string M3_KEY = "MATCH3";

    // ---- cards

    const int kitsAce = 14;

    public static int GetCardValueByCardsEnum(CARDS value) => value switch
    {
        CARDS.ACE => kitsAce,
        >= CARDS.TWO and <= CARDS.KING => (int)value + 1,
        _ => -1,
    };

    public static CardType GetCardTypeByEnumCardType(CARD_TYPE type) => type is >= CARD_TYPE.CLUB and <= CARD_TYPE.SPADE ? (CardType)type : CardType.NONE;

    public static List<M3_CARD> Get13CardsWithGivenType(CARD_TYPE type) => [.. Enumerable.Range(0, 13).Select(value => new M3_CARD((CARDS)value, type))];
    public static List<M3_CARD> Get52Cards() => [.. Enumerable.Range(0, 4).SelectMany(static type => Get13CardsWithGivenType((CARD_TYPE)type))];

    /// <summary>Moves the cards into a new list by chance; the given one is empty then.</summary>
    public static List<M3_CARD> Get52ShuffleCards(List<M3_CARD> cards, Random random)
    {
        var shuffled = new List<M3_CARD>(cards.Count);
        while (cards.Count > 0)
        {
            int place = random.Next(cards.Count);
            shuffled.Add(cards[place]);
            cards.RemoveAt(place);
        }
        return shuffled;
    }

    // ---- given

    public static CARDS GetCardsEnumByCardValue(int value) => value switch
    {
        kitsAce => CARDS.ACE,
        >= 2 and <= 13 => (CARDS)(value - 1),
        _ => CARDS.JOKER,
    };

    public static CARD_TYPE GetEnumCardTypeByCardType(CardType type) => type is >= CardType.CLUB and <= CardType.SPADE ? (CARD_TYPE)type : CARD_TYPE.NULLTYPE;
    public static List<M3_CELLS> GetCellsByDirection(DIRECTION direction) => [.. direction.Ways()];
    public static List<M3_CELLS> GetCellsByDirectionAndMain(DIRECTION direction, M3_CELLS main) => [.. direction.Through(main)];
    public static DIRECTION GetNextDirection(DIRECTION direction) => direction.Next();
}
