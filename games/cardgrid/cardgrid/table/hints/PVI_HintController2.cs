namespace PavrikImproved;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Shows the player a good move: a copy of the card flies to its cell with a pointing hand. In the first game these are the
/// lessons, later whoever wants them switches them on.
/// </summary>
public sealed class PVI_HintController2 : Component
{
    const int lessons = 5;

    PVI_Cell? previousPlayedCell, previousHintCell;
    PVI_CardData? hintCardData;

    public required PVI_GameController m_GameController { get; init; }
    public required PVI_Board m_Board { get; init; }
    public required PVI_GamePlayLoop m_GamePlayLoop { get; init; }
    public required IReadOnlyList<PVI_Player> m_AllPlayers { get; init; }

    /// <summary>Above the board; the hint flies there.</summary>
    public required Node m_BoardHightParent { get; init; }
    public required LessonText tutTextObj { get; init; }
    public required Node AIAssistTglObj { get; init; }

    public float m_StartScale { get; init; } = 1;
    public float m_EndScale { get; init; } = 1;
    public float m_Duration { get; init; } = 3;

    /// <summary>The turns of both seats that were counted while hints were on.</summary>
    public int HintCount { get; private set; }
    public bool isTutorialComplete { get; private set; }

    /// <summary>The lessons have just ended and nobody has said so yet.</summary>
    public bool IsInterludeDue => m_GameController.AiPredefienedMoves && HintCount == lessons && !isTutorialComplete;

    bool HasHints => m_GameController.AiPredefienedMoves || m_GameController.AiAssistMode;

    protected override void Start()
    {
        tutTextObj.Active = AIAssistTglObj.Active = false;
        m_GamePlayLoop.m_HintController = this;
        m_Board._OnCardPlacedObservers += HighlightLastPlayedCell;
        m_GamePlayLoop.OnPlayCardObserver += OnTurn;
        m_GameController.AssistTurned += OnAssistTurned;
        Scene.Root.Turned += FollowHand;
        foreach (var player in m_AllPlayers)
        {
            if (player.PlayerType != PlayerType.CLIENT) continue;
            player.OnPlayerDragCardObservers += OnPlayerDragCard;
            player.OnPlayerDragCardEndObservers += OnPlayerCardDragEnd;
        }
    }

    void OnTurn(PVI_Player player)
    {
        bool isLesson = HintCount < lessons && m_GameController.AiPredefienedMoves;
        tutTextObj.Active = isLesson;
        AIAssistTglObj.Active = !isLesson;
        if (isLesson) tutTextObj.Say(HintCount);
        if (HintCount >= lessons) isTutorialComplete = true;

        if (!HasHints) return;
        Clear();
        if (HintCount >= lessons && !m_GameController.AiAssistMode) return;
        HintCount++;
        Suggest(player);
    }

    /// <summary>It counts for the turn that has begun, too.</summary>
    void OnAssistTurned()
    {
        Clear();
        foreach (var player in m_AllPlayers) if (m_GameController.AiAssistMode && player.canMoveCard) Suggest(player);
    }

    /// <summary>The window has turned and the hand lies elsewhere: the hint sets out from there.</summary>
    void FollowHand()
    {
        if (hintCardData is null) return;
        Clear();
        foreach (var player in m_AllPlayers) Suggest(player);
    }

    void Suggest(PVI_Player player)
    {
        if (player.PlayerType == PlayerType.CLIENT && DecideFromAI(player) is { } hint) Show(player, hint.Card, hint.Cell);
    }

    /// <summary>What a computer seat would play with this hand.</summary>
    public (PVI_CardData Card, PVI_Cell Cell)? DecideFromAI(PVI_Player player) => player.FromAI(m_Board);

    void Show(PVI_Player player, PVI_CardData card, PVI_Cell cell)
    {
        hintCardData = PVI_CardData.Make(card.Card, m_BoardHightParent);
        var flying = hintCardData.CardVisual;
        (flying.HasShadow, flying.TakesInput, flying.Opacity) = (false, false, 0.85f);
        var slot = player.All4CardAnchorsHighlights[card.indexInPlayerCardHolder];
        flying.Scale = new(m_StartScale * slot.CanvasScale);
        flying.CanvasPosition = slot.CanvasPosition;
        flying.MoveOnCanvas(() => cell.CanvasPosition, m_Duration).Ease(Ease.InOutSine).Repeat(-1);
        flying.ScaleTo(m_EndScale * cell.CanvasScale, m_Duration).Ease(Ease.InOutSine).Repeat(-1);
        // The finger's tip lies on the middle of the card.
        flying.Add(new Image("cardlines/hand-pointing")).Sized(84, 84).At(flying.Size / 2 + new Vector2(7, 36));

        previousHintCell = cell;
        cell.PingImage.Active = true;
        cell.PingImage.Opacity = 1;
        cell.PingImage.FadeTo(0, 1).Repeat(-1);
    }

    void Clear()
    {
        hintCardData?.CardVisual.Destroy();
        hintCardData = null;
        if (previousHintCell is null) return;
        previousHintCell.PingImage.StopMotion();
        previousHintCell.PingImage.Active = false;
        previousHintCell.PingImage.Opacity = 1;
    }

    void OnPlayerDragCard(PVI_Player player) => Clear();

    void OnPlayerCardDragEnd(PVI_Player player, bool isInside, bool isPlayed)
    {
        if (isPlayed || !HasHints) return;
        Clear();
        if (HintCount <= lessons || m_GameController.AiAssistMode) Suggest(player);
    }

    public void HighlightLastPlayedCell(PVI_Cell cell)
    {
        Clear();
        foreach (var player in m_AllPlayers) foreach (var light in player.All4CardAnchorsHighlights) light.Active = false;
        if (previousPlayedCell is not null) previousPlayedCell.LastCardHighLight.Active = false;
        previousPlayedCell = cell;
        cell.LastCardHighLight.Active = true;
    }
}
