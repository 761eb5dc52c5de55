namespace FENNIK_KIT;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Makes the views of cards. Front and back follow the player's stored styles; a game can set its own card size, pictures
/// and back before the first card is built.
/// </summary>
public class CardBuilder : Component
{
    public const string CARD_FRONT_STYLE_INDEX = "CardFrontStyleIndex";
    public const string CARD_BACK_STYLE_INDEX = "CardBackStyleIndex";

    public static CardBuilder? instance => World.Published<CardBuilder>();

    /// <summary>Of a card at scale 1, in canvas units.</summary>
    public Vector2 CardSize { get; set; } = new(150, 210);

    /// <summary>One style for each way of drawing the fronts.</summary>
    public IReadOnlyList<CardStyle> m_CardPrefabs { get; init; } = [CardStyle.DETAILED, CardStyle.SIMPLE];

    public IReadOnlyList<string> m_CardBackImages { get; init; } =
        ["cards/back-berry", "cards/back-peacock", "cards/back-emerald", "cards/back-festival", "cards/back-ivory", "cards/back-night"];

    public CardStyle cardPrefab { get; private set; }
    /// <summary>Else each table draws its cards as they are best read there.</summary>
    public bool IsStyleChosen { get; private set; }
    public Picture cardBackImage { get; private set; } = null!;

    protected override void Awake()
    {
        Publish();
        cardPrefab = Chosen(m_CardPrefabs, CARD_FRONT_STYLE_INDEX);
        IsStyleChosen = Preferences.Has(CARD_FRONT_STYLE_INDEX);
        cardBackImage = Pictures.Get(Chosen(m_CardBackImages, CARD_BACK_STYLE_INDEX));
    }

    // A number from another version of the program means the first style.
    static T Chosen<T>(IReadOnlyList<T> styles, string key) =>
        Preferences.GetInt(key, 0) is var index && index >= 0 && index < styles.Count ? styles[index] : styles[0];

    public CardVisual BuildCard(ICard card, Node? parent = null)
    {
        var view = MakeView();
        SetupCard(view, card);
        view.Size = CardSize;
        return (parent ?? Node).Add(view);
    }

    /// <summary>A game with a card view of its own makes it here.</summary>
    protected virtual CardVisual MakeView() => new();

    /// <summary>Gives a view the pictures of a card. A value outside 0 and 2 to 14 is refused.</summary>
    public virtual void SetupCard(CardVisual view, ICard card)
    {
        string name = NameOf(card.CardType, card.Value);
        bool isDrawn = card is { CardType: CardType.NONE, Value: not 0 };
        Picture face = isDrawn ? PlainCard.Of(card.Value) : Pictures.Get(name), large = isDrawn ? face : Pictures.Get(name + "-large");
        view.Init(card.Value, card.CardType, face, large, cardBackImage);
        view.SetCardStyle(cardPrefab);
    }

    /// <summary>The picture of a card in a column: "cards/column/heart-07". Jokers and cards without a suit have none.</summary>
    internal static Picture? ColumnFaceOf(string card) => Pictures.Exists("cards/column/" + card) ? Pictures.Get("cards/column/" + card) : null;

    /// <summary>The picture of a card: "cards/heart-07".</summary>
    public static string NameOf(CardType suit, int value) => value switch
    {
        0 => suit is CardType.CLUB or CardType.SPADE ? "cards/joker-black" : "cards/joker-red",
        >= 2 and <= 14 => $"cards/{suit.ToString().ToLowerInvariant()}-{value:00}",
        _ => throw new ArgumentOutOfRangeException(nameof(value), value, "Card's value is invalid"),
    };
}
