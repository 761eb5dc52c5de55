namespace Zolo.Arrange;

using FENNIK_KIT;
using NineCardGame;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The table of a game in which hands are arranged. The player sorts, takes back, and plays; then the hands go to the middle,
/// round by round, and to their winner. The rules say what happens, this shows it and calls back when it has been seen.
/// </summary>
public abstract class ArrangeUiManager : TableScreen
{
    /// <summary>How long a result is seen before the table goes on.</summary>
    public const double SCOREBOARD_SHOW_DELAY = 1;

    const double waitForNextPlayTime = 0.1;

    readonly List<int> lastSavedCardArrangement = [];

    // ---- parts of the scene

    public required ArrangeRules Values { get; init; }
    /// <summary>The cards of the seats; the player's come first.</summary>
    public required ArrangePool[] Hands { get; init; }
    public required ComboLabel[] comboHints { get; init; }
    public required WinnerArrow IndicatorImage { get; init; }
    /// <summary>What can be pressed while the hand is being arranged; it slides in with the cards.</summary>
    public required ControlRow playerMoveAblePanel { get; init; }
    public required PushButton PlayBtn { get; init; }
    public required PushButton SortBtn { get; init; }
    public required PushButton UndoBtn { get; init; }
    /// <summary>Marks of the others: their hands are made, they wait for the player.</summary>
    public required IReadOnlyList<Node> ReadyMarks { get; init; }

    public List<ArrangePlayer> PlayerList { get; } = [];

    public OwnHand Hand => (OwnHand)Hands[0];
    List<ICard> MyCards => PlayerList[0].distributedCards;

    /// <summary>The hands are made; from now on nothing changes them.</summary>
    public bool IsUILocked { get; private set; }

    public CardViewOptions GetCurrentView => Hand.SelectedCardView;

    public void RegisterPlayers(IEnumerable<ArrangePlayer> players)
    {
        PlayerList.Clear();
        PlayerList.AddRange(players);
    }

    protected override void Start()
    {
        base.Start();
        World.Input.OneFingerOnly = true;
        Hand.Changed = ShowComboHint;
        if (Hand.IsOpen) ShowComboHint();   // the cards of a resumed match lie there already
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    // ---- a deal

    /// <summary>Brings the cards of a new deal to the table; what can be pressed comes when the player can see them.</summary>
    public virtual void BringCardsToUI()
    {
        IsUILocked = false;
        for (int seat = 1; seat < Hands.Length; seat++) Run(Hands[seat].Deal(PlayerList[seat].distributedCards));
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Hand.Deal(MyCards));
            ShowAllButton();
        }
    }

    /// <summary>Lays the cards of a saved deal there.</summary>
    public void RestoreCards(bool isArranged)
    {
        IsUILocked = isArranged;
        for (int seat = 0; seat < Hands.Length; seat++) Hands[seat].Restore(PlayerList[seat].distributedCards, isArranged);
        if (!isArranged) ShowAllButton();
    }

    /// <summary>The name makes room for the words below it.</summary>
    public override void SetTurnIndicator(bool on)
    {
        base.SetTurnIndicator(on);
        var name = View(0).AvatarName!;
        name.Y = name.Parent!.Height / 2 - (on ? 14 : 0);
    }

    protected virtual void ShowAllButton()
    {
        playerMoveAblePanel.Show();
        ViewChanged?.Invoke();
        SetTurnIndicator(true);
        foreach (var mark in ReadyMarks)
        {
            mark.Active = true;
            mark.PopIn();
        }
    }

    protected virtual void HideAllButton()
    {
        playerMoveAblePanel.Hide();
        UndoBtn.Active = false;
        SetTurnIndicator(false);
        foreach (var mark in ReadyMarks) mark.Active = false;
    }

    /// <summary>Names the hands while they lie apart and can still be changed.</summary>
    public void ShowComboHint()
    {
        if (IsUILocked || GetCurrentView != CardViewOptions.SPLIT) { HideComboHints(); return; }
        var cards = MyCards.OrderBy(static card => ((NineCard)card).IndexPerHand).ToList();
        var places = Hand.Slots.Positions;
        for (int hand = 0; hand < comboHints.Length; hand++)
        {
            int size = Values.SizeOf(hand), last = 3 * hand + size - 1;
            comboHints[hand].ShowCombo(Values.ValueOf(cards.GetRange(3 * hand, size)),
                Hand.Scale * (OwnHand.CardWidth + (size - 1) * OwnHand.Step), (places[3 * hand].X + places[last].X) / 2);
            comboHints[hand].Y = places[last].Y + OwnHand.CardWidth * 0.7f * Hand.Scale + 9 + ComboLabel.High / 2;
        }
    }

    public void HideComboHints()
    {
        foreach (var hint in comboHints) hint.Hide();
    }

    public void ChangeView(CardViewOptions view)
    {
        if (!IsUILocked) Hand.ChangeView(view);
        ViewChanged?.Invoke();
    }

    /// <summary>The hand lies in another way, by choice or because a new deal has begun.</summary>
    public Action? ViewChanged { get; set; }

    // ---- arranging

    public void ShowPlayButton(Action onPlayBtnClick)
    {
        RemoveSavedCardArrangement();
        PlayBtn.Clicked = () =>
        {
            IsUILocked = true;
            Hand.Lock();
            HideComboHints();
            onPlayBtnClick();
            foreach (var hand in Hands) hand.BeginPlay(0.35);
            HideAllButton();
        };
    }

    public void ShowSortButton(Action onSortBtnClick) => SortBtn.Clicked = () =>
    {
        SaveCardArrangement();
        onSortBtnClick();
        Hand.RepositionFixedCards(0.4);
        ShowUndoButton();
        Play(CommonCardGameAudioClipDB.instance?.CARD_SORT);
    };

    void ShowUndoButton()
    {
        if (!UndoBtn.Active) UndoBtn.PopIn();
        UndoBtn.Active = true;
        UndoBtn.Clicked = () =>
        {
            RedoCardArrangement();
            RemoveSavedCardArrangement();
            UndoBtn.Active = false;
            Play(CommonCardGameAudioClipDB.instance?.CARD_SORT);
        };
    }

    /// <summary>Remembers the hand as it was before the first sort; later ones do not replace it.</summary>
    void SaveCardArrangement()
    {
        if (lastSavedCardArrangement.Count == 0)
            lastSavedCardArrangement.AddRange(MyCards.Cast<NineCard>().OrderBy(static card => card.IndexPerHand).Select(static card => card.ColorRank));
    }

    void RedoCardArrangement()
    {
        foreach (var card in MyCards.Cast<NineCard>()) card.IndexPerHand = lastSavedCardArrangement.IndexOf(card.ColorRank);
        Hand.RepositionFixedCards(0.4);
        Hand.Rearranged?.Invoke();
    }

    protected void RemoveSavedCardArrangement() => lastSavedCardArrangement.Clear();

    // ---- the rounds

    /// <summary>Whether the player's hands are played without being asked for.</summary>
    public virtual bool IsAutoDealOn => true;

    /// <summary>The player is to play.</summary>
    /// <param name="delay">how long the table waits before it plays by itself</param>
    public virtual void AskNextSet(Action play, double delay) => After(delay, play);

    public void PlayCards(int seat, List<ICard> cards, Action callback) => Hands[seat].PlayCards(cards, callback);

    /// <summary>Points at the winner of the round; then all its cards fly there.</summary>
    public virtual void ShowWinnerOfCurrentRound(int winner, double delay, Action callback)
    {
        IndicatorImage.PointAt(winner);
        After(delay, () =>
        {
            for (int seat = 0; seat < Hands.Length; seat++)
                Hands[seat].TakeAwayPlayedCards(() => View(winner).AvatarImage!.CanvasCentre,
                    seat < Hands.Length - 1 ? null : () => After(waitForNextPlayTime, callback));
        });
    }

    protected static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
}
