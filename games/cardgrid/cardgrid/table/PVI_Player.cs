namespace PavrikImproved;

using System.Numerics;
using Zolo.CardLines;
using Zolo.Engine;

public enum PlayerType { AI, CLIENT, NO_BRAIN }

/// <summary>The side of the seat's plate on which its hand lies.</summary>
public enum CardHolderAlignment { LEFT, RIGHT, TOP, BOTTOM, NULL }

/// <summary>A seat: its plate, its hand, and the course of its turns.</summary>
public sealed class PVI_Player : Component
{
    const string log = "PVM3Player";
    const double turnSeconds = 15, lessonSeconds = 5, slideSeconds = 0.5;

    ClickedCard? clicks;
    Tween? clock;
    Operation turn = new();
    (PVI_CardData Card, PVI_Cell Cell)? choice;
    GridGame game = null!;

    public required SeatPlate View { get; init; }
    public required PVI_UIManager uIManager { get; init; }

    /// <summary>The slots of the hand, each with a light of its own.</summary>
    public required IReadOnlyList<HandSlot> m_All4CardAnchors { get; init; }
    public required IReadOnlyList<Image> All4CardAnchorsHighlights { get; init; }
    public required Node m_CardHolderTrans { get; init; }

    /// <summary>How far from the plate's middle the hand lies, across and down.</summary>
    public Vector2 HolderReach { get; init; } = new(165, 198);

    public PlayerType PlayerType { get; init; } = PlayerType.NO_BRAIN;

    /// <summary>The least that a computer seat thinks, beside two or three whole seconds.</summary>
    public float decisionDuration { get; init; } = 0.5f;

    /// <summary>Shows the cards of a computer seat.</summary>
    public bool PlayerCardDebugging { get; init; }

    public LineSeat Seat { get; private set; } = null!;

    /// <summary>In the order in which the cards came.</summary>
    public List<PVI_CardData> m_AllCards { get; } = [];

    public bool canMoveCard { get; private set; }
    public bool FirstTime => game.IsFirst;
    public int FirstTimePlayerTurnCounter => FirstTime ? game.TurnOf(Seat) : 0;

    public event Action<PVI_Player>? OnPlayerDragCardObservers;

    /// <summary>A drag has ended: whether the card was let go over the board, and whether it is being played.</summary>
    public event Action<PVI_Player, bool, bool>? OnPlayerDragCardEndObservers;

    public string Name { get => View.NameText.Text; set => View.NameText.Text = value; }
    public Picture? ProfileSprite { get => View.Picture.Art; set => View.Picture.Art = value; }

    /// <summary>What has been counted so far; a move is worth its points before they are shown.</summary>
    public int Score { get => View.Score; set => View.Count(value); }

    public CardHolderAlignment CardHolderAlignment
    {
        get;
        set
        {
            field = value;
            var side = value switch
            {
                CardHolderAlignment.LEFT => new Vector2(-1, 0),
                CardHolderAlignment.RIGHT => new Vector2(1, 0),
                CardHolderAlignment.TOP => new Vector2(0, -1),
                CardHolderAlignment.BOTTOM => new Vector2(0, 1),
                _ => Vector2.Zero,
            };
            m_CardHolderTrans.Position = View.Position + side * HolderReach;
        }
    } = CardHolderAlignment.NULL;

    protected override void Awake()
    {
        View.Clock.Filled = 0;
        AlignHand();
        Scene.Root.Turned += AlignHand;
    }

    void AlignHand() => CardHolderAlignment = Scene.Root.IsWide ? CardHolderAlignment.BOTTOM : CardHolderAlignment.RIGHT;

    public void AddProfilePhoto(Picture? profilePic)
    {
        PVM3Console.Out(log, "AddProfilePhoto()");
        ProfileSprite = profilePic;
    }

    public void AddPlayerName(string name)
    {
        PVM3Console.Out(log, "AddPlayerName()");
        Name = name;
    }

    // ---- the hand

    public void Add4Cards(GridGame game, LineSeat seat)
    {
        PVM3Console.Out(log, "Add4Cards()");
        (this.game, Seat) = (game, seat);
        for (int slot = 0; slot < m_All4CardAnchors.Count; slot++)
        {
            Log.Info("Yep! A Bug " + slot);
            AddCard(slot);
            Log.Info("Yep! B Bug " + slot);
        }
    }

    public void AddCard(int anchorIndex)
    {
        PVM3Console.Out(log, "AddCard()");
        if (game.Draw(Seat, anchorIndex) is not { } held)
        {
            Log.Info("Yep! Problem ");
            return;
        }
        var anchor = m_All4CardAnchors[anchorIndex];
        var card = PVI_CardData.Make(PVI_Card.Of(held.Card), anchor);
        card.indexInPlayerCardHolder = anchorIndex;
        var view = card.CardVisual;
        view.Position = anchor.Size / 2;
        view.Scale = Vector2.Zero;
        view.ScaleTo(1, 0.4).Ease(Ease.OutBack);
        if (PlayerType != PlayerType.CLIENT)
        {
            view.TakesInput = false;
            if (!PlayerCardDebugging) view.Flip(0);
            view.SetDisabled(true);
        }
        m_AllCards.Add(card);
    }

    /// <summary>Dims the hand, or lights it again.</summary>
    public void ToggleOverlay(bool enable)
    {
        foreach (var card in m_AllCards) card.CardVisual.SetDisabled(enable);
    }

    /// <summary>Leaves only the card of one slot to be moved.</summary>
    public void DisableInputExcept(int holderIdx)
    {
        foreach (var card in m_AllCards)
            if (card.indexInPlayerCardHolder != holderIdx) card.CardVisual.SetDisabled(true);   // it still says no when it is touched
    }

    // ---- a turn

    /// <summary>One turn, from the clock's start to the new card. Without a choice in time it passes.</summary>
    public IEnumerator<Wait> PlayCard(PVI_Board board)
    {
        game.BeginTurn(Seat);
        choice = null;
        var thisTurn = turn = new Operation();
        clock = View.Clock.RunOut(turnSeconds, PlayerType == PlayerType.CLIENT).Then(turn.Finish);
        if (PlayerType == PlayerType.CLIENT && FirstTimePlayerTurnCounter is >= 1 and <= 3)
            After(lessonSeconds, () => { if (turn == thisTurn) TutModeTweenPause(); });
        View.IsLit = canMoveCard = true;
        GetCardAndDesiredCell(board);
        yield return thisTurn;

        canMoveCard = false;
        clock.Stop();
        View.Clock.Filled = 0;
        board.ResetCellsHighlight();
        clicks?.Clear();
        foreach (var card in m_AllCards) card.CardVisual.RemoveAllListeners();
        if (choice is { } chosen) yield return Wait.For(Play(board, chosen.Card, chosen.Cell));
        else foreach (var card in m_AllCards) card.CardVisual.GoHome(slideSeconds);
        View.IsLit = false;
    }

    /// <summary>The lessons of the first game leave all the time in the world.</summary>
    public void TutModeTweenPause() => clock?.Pause();

    void GetCardAndDesiredCell(PVI_Board board)
    {
        if (board.IsBoardFull()) return;
        if (PlayerType == PlayerType.CLIENT) FromPlayerInput(board);
        else if (PlayerType == PlayerType.AI)
        {
            var thisTurn = turn;
            After(decisionDuration + World.Random.Next(2, 4), () => { if (turn == thisTurn) Choose(FromAI(board)); });
        }
    }

    void Choose((PVI_CardData Card, PVI_Cell Cell)? chosen)
    {
        if (chosen is null || turn.IsDone) return;
        choice = chosen;
        turn.Finish();
    }

    IEnumerator<Wait> Play(PVI_Board board, PVI_CardData card, PVI_Cell cell)
    {
        int slot = card.indexInPlayerCardHolder;
        var move = game.Play(Seat, Seat.Hand.Find(held => held.Card == card.Card.OnTable)!, cell.Place);
        m_AllCards.Remove(card);
        card.indexInPlayerCardHolder = -1;
        yield return Wait.For(board.SetCard(cell.RowIndex, cell.ColumnIndex, card));
        var revealed = new Operation();
        card.RevealCard(revealed.Finish);
        yield return revealed;
        yield return Wait.For(CheckForScore(board, move));
        AddCard(slot);
    }

    // ---- the choice

    void FromPlayerInput(PVI_Board board)
    {
        clicks = new((view, cell) => PlaceOn(m_AllCards.Find(card => card.CardVisual == view)!, board.CellAt(cell)), Takes);
        foreach (var cell in board.Cells) clicks.Hear(cell!, cell!.Place, game.Table);
        foreach (var card in m_AllCards)
        {
            var view = card.CardVisual;
            view.OnPointerClickEvent = () => { if (canMoveCard) clicks.Choose(view); };
            view.OnBeginDragEvent = pointer => OnCardDragStart(card, pointer);
            view.OnDragEvent = pointer => OnCardDrag(card, board, pointer);
            view.OnEndDragEvent = pointer => OnCardDragEnd(card, board, pointer);
            view.Draggable = true;
        }
        // After the whole hand has been lit for the turn.
        if (game.Lesson(Seat) is { } lesson) After(0.05, () => DisableInputExcept(lesson.Held.Slot));
    }

    void OnCardDragStart(PVI_CardData card, Pointer pointer)
    {
        if (!canMoveCard) return;
        clicks!.Clear();
        OnPlayerDragCardObservers?.Invoke(this);
        card.CalculateDragOffset(pointer);
    }

    void OnCardDrag(PVI_CardData card, PVI_Board board, Pointer pointer)
    {
        if (!canMoveCard || !card.CardVisual.IsHeld) return;
        card.UpdateCardDragPos(pointer);
        board.ResetCellsHighlight();
        if (board.IsCardInside(card) && board.GetNerestCell(card) is { } cell && Takes(cell.Place)) cell.Highlight.Active = true;
    }

    void OnCardDragEnd(PVI_CardData card, PVI_Board board, Pointer pointer)
    {
        if (!canMoveCard || !card.CardVisual.IsHeld) return;
        board.ResetCellsHighlight();
        bool isInside = !pointer.IsCancelled && board.IsCardInside(card);
        if (isInside && board.GetNerestCell(card) is { } cell && PlaceOn(card, cell)) return;
        canMoveCard = false;
        card.CardVisual.GoHome(slideSeconds, isRefused: isInside);
        var thisTurn = turn;
        After(slideSeconds, () =>
        {
            // The time may have run out while the card slid.
            if (thisTurn.IsDone) return;
            canMoveCard = true;
            OnPlayerDragCardEndObservers?.Invoke(this, isInside, false);
        });
    }

    /// <summary>A lesson takes its card only on the cell that it means.</summary>
    bool Takes(M3_CELLS cell) => game.Lesson(Seat) is not { } lesson || lesson.Cell == cell;

    bool PlaceOn(PVI_CardData card, PVI_Cell cell)
    {
        if (!canMoveCard || !Takes(cell.Place)) return false;
        card.CardVisual.IsHeld = false;
        Choose((card, cell));
        OnPlayerDragCardObservers?.Invoke(this);
        OnPlayerDragCardEndObservers?.Invoke(this, true, true);
        return true;
    }

    /// <summary>What a computer seat plays with this hand, and what a hint shows.</summary>
    public (PVI_CardData Card, PVI_Cell Cell)? FromAI(PVI_Board board) => Show(game.Choose(Seat), board);

    (PVI_CardData Card, PVI_Cell Cell)? Show((HeldCard Held, M3_CELLS Cell)? move, PVI_Board board) =>
        move is { } chosen ? (m_AllCards.Find(card => card.Card.OnTable == chosen.Held.Card)!, board.CellAt(chosen.Cell)) : null;

    // ---- the score

    IEnumerator<Wait> CheckForScore(PVI_Board board, LineMove move)
    {
        yield return Wait.For(DoMatchAnimation(board, move));
        yield return Wait.For(CheckForExtraBonus(move));
    }

    /// <summary>One line after the other, the last found first; each is added when it has been told.</summary>
    IEnumerator<Wait> DoMatchAnimation(PVI_Board board, LineMove move)
    {
        for (int i = move.Lines.Count - 1, told = 0; i >= 0; i--, told++)
        {
            var line = move.Lines[i];
            PVI_Cell[] cells = [.. line.Cells.Select(board.CellAt)];
            PVI_Mask.instance?.Show();
            PVI_SoundUtility.PlayCardPass();
            uIManager.NotifyMatch((line.Kind, move.Points), NotifyType.SIMPLE, cells);
            yield return Wait.For(uIManager.Lines.Show(cells, [.. cells.Select(static cell => cell.CardData!.CardVisual)], View, told));
            Score += (int)line.Kind;
        }
        if (move.Lines.Count > 0) PVI_Mask.instance?.Hide();
    }

    IEnumerator<Wait> CheckForExtraBonus(LineMove move)
    {
        if (move.Bonus == 0) yield break;
        yield return Wait.Seconds(0.1);
        if (PlayerType == PlayerType.CLIENT) PVI_SoundUtility.PlayWin();
        var told = new Operation();
        uIManager.NotifyMatch((MatchBonus.ZERO, move.Bonus), NotifyType.SPECIAL, [], told.Finish);
        yield return told;
        Score += move.Bonus;
    }

    // ---- given

    /// <summary>The best move, whatever a lesson says.</summary>
    public (PVI_CardData Card, PVI_Cell Cell)? FreeChoice(PVI_Board board) => Show(game.BestMove(Seat), board);

    public List<PVI_CardData> GetCards() => [.. m_AllCards];

    public PVI_CardData? GetCardByHolderIndex(int cardIndexInCardHolder) =>
        cardIndexInCardHolder < 0 ? null : m_AllCards.Find(card => card.indexInPlayerCardHolder == cardIndexInCardHolder);

    /// <summary>The first cell without a card, row by row.</summary>
    public static PVI_Cell? GetAnEmptyCell(PVI_Board board) =>
        board.OpenCells.OrderBy(static cell => cell.RowIndex).ThenBy(static cell => cell.ColumnIndex).FirstOrDefault();
}
