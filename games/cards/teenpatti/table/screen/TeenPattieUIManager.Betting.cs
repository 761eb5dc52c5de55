namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TeenPatti;

/// <summary>The player's turn. Every button asks the table first, so whatever comes too late or twice does nothing.</summary>
public sealed partial class TeenPattieUIManager
{
    TeenPattiePlayer Client => playerList[0];

    /// <summary>One turn of a seat; calls back when play can go on.</summary>
    public void ExposeBid(int seat, Action done, bool isTvmatch, bool hasWaitTime)
    {
        if (playerList[seat].playerType != PlayerType.CLIENT)
        {
            ExposeBot(seat, done, isTvmatch, hasWaitTime);
            return;
        }
        if (Table.Human.MustLook) FlipPlayerCards();
        if (Table.NeedsRefill(0)) EnableRewardPanel(done, -1);
        else OpenTurn(done);
    }

    void OpenTurn(Action done)
    {
        ResizePicOnCall(0);
        FadeInBidHolder();
        ShowAvatarLoad(0, teenPattieCallSystem.TimesUp);
        Play(static sounds => sounds.CLIENT_TURN);
        ShowBidUI(0, done);
    }

    public void ShowBidUI(int seat, Action done)
    {
        bidPanel.ApplyConfirmBtn(() => Confirm(done));
        bidPanel.ApplyPackBtn(() => PassTheCall(done));
        bidPanel.ApplySlideShowBtn(() => ShowOrSideShow(done));
        ChaalAmountText(false);
    }

    void AddListeners()
    {
        bidPanel.ApplyMinusBtn(() => ChaalAmountText(false));
        bidPanel.ApplyPlusBtn(() => ChaalAmountText(true));
    }

    /// <summary>Shows what the player can do now and what it costs.</summary>
    public void ChaalAmountText(bool twice)
    {
        Client.IsDouble = twice;
        ShowPrice(0);
        bidPanel.SetBidUI(Table.Price(0, twice ? Wager.Double : Wager.Chaal), Client);
        bidPanel.plusBtn.Enabled = !twice && Table.CanDouble(0);
        bidPanel.minusBtn.Enabled = twice;
        bidPanel.SetTextOnSideShowBtn(Table.ActiveCount == 2 ? "SHOW" : "SIDE\nSHOW");
        bidPanel.SetSideShowBtnState(Table.CanShow(0));
    }

    /// <summary>What the next bet of that seat costs, for everybody to read.</summary>
    void ShowPrice(int seat) => Pot.Price = (Table.Seats[seat].IsBlind ? "Blind" : "Chaal", Table.Price(seat, Wager.Chaal));

    void Confirm(Action done)
    {
        if (!Table.Bet(0, Client.IsDouble)) return;
        ShowBet(0);
        Client.IsDouble = false;
        CloseTurn();
        done();
    }

    void PassTheCall(Action done)
    {
        if (!Table.Pack(0)) return;
        Play(static sounds => sounds.CARD_DEAL);
        CloseTurn();
        PackedAvatar(0);
        done();
    }

    void ShowOrSideShow(Action done)
    {
        Client.IsDouble = false;
        if (!Table.Show(0)) return;
        SideShowChaal(0);
        CloseTurn();
        AfterShow(0, 2, done);
    }

    void CloseTurn()
    {
        HideAvatarLoad(0);
        SetDefaultImageSizeCallEnd(0);
        FadeOutBidHolder();
    }

    /// <summary>A bet on its way: chips, title, the seat's own amount and the new pot.</summary>
    void ShowBet(int seat, bool titled = true)
    {
        int amount = playerList[seat].Call;
        AnimatePlayerChaal(amount.ToString(), seat);
        UpdateBoardAmount(teenPattieGame.TotalBidAmountInARound);
        if (titled) ShowDealerTitleOnUI(seat);
        if (seat == 0) UpdateClientPlayerAmountInUI();
        else ShowAplyerBidOnUI(seat);
    }

    /// <summary>What a show costs; the dealer tells the rest.</summary>
    void SideShowChaal(int seat) => ShowBet(seat, titled: false);

    /// <summary>The player looks at the cards. That alone changes no price but the player's own.</summary>
    public void FlipPlayerCards()
    {
        if (!Table.Human.IsBlind || !Table.IsPlaying) return;
        Table.Human.Look();
        ShowCardStrength();
        Client.teenPattieCardPool.FlipAllCards();
        EnableSeeCardBtn(false);
        if (Table.Turn == 0) ChaalAmountText(false);
    }

    public void FadeInBidHolder()
    {
        bidPanel.ShowPanel();
        _mBidHolder.StopMotion();
        _mBidHolder.MoveTo(System.Numerics.Vector2.Zero, 0.6).Ease(Ease.OutBack);
        _mBidHolder.FadeTo(1, 0.2);
    }

    public void FadeOutBidHolder()
    {
        _mBidHolder.StopMotion();
        _mBidHolder.MoveTo(0, 140, 0.4).Ease(Ease.InQuad).Then(bidPanel.HidePanel);
        _mBidHolder.FadeTo(0, 0.2).After(0.2);   // a tall window shows more than the canvas
    }

    /// <summary>The turn of a seat that is out is over at once.</summary>
    public void DisablePlayerTurn(int seat, Action done)
    {
        HideAvatarLoad(seat);
        done();
    }

    public void UpdateUiAfterTimesUp(int seat)
    {
        HideAvatarLoad(seat);
        PackedAvatar(seat);
    }
}
