namespace TeenPattie;

using Zolo.Engine;

/// <summary>Faces, cards and chips of the seats.</summary>
public sealed partial class TeenPattieUIManager
{
    const float atRest = 1, onTurn = 1.14f, packed = 0.86f, winning = 1.2f;

    public void EnableNameHolder()
    {
        foreach (var seat in Seats.Skip(1)) seat.UI.SetEnableNameHolder(true);
    }

    public void DisableAllAIPLayerBidText()
    {
        foreach (var seat in Seats.Skip(1)) seat.BidHolder.Active = false;
    }

    public void DisablePlayerCardSeenText()
    {
        foreach (var seat in Seats.Skip(1)) seat.UI.DisableBlindText();
    }

    public void ShowAvatarLoad(int seat, Action? end = null) => Seats[seat].Loader.StartLoad(end);
    public void HideAvatarLoad(int seat) => Seats[seat].Loader.StopLoad();

    public void ResizePicOnCall(int seat) => Seats[seat].Grow(onTurn, 0.9);
    public void SetDefaultImageSizeCallEnd(int seat) => Seats[seat].Grow(atRest, 0.8);

    public void ResetAvatar(int seat)
    {
        Seats[seat].Grow(atRest, 0.8);
        Seats[seat].Loader.Packed.Active = false;
    }

    public void ResetingAvatars()
    {
        for (int seat = 0; seat < Seats.Count; seat++) ResetAvatar(seat);
    }

    public void PackedAvatar(int seat)
    {
        Seats[seat].Grow(packed, 0.8);
        Seats[seat].Loader.Packed.Active = true;
        Seats[seat].UI.DisableBlindText();
        EnableOverlay(seat);
        if (seat == 0)
        {
            EnableSeeCardBtn(false);
            DisabaleCardStrength();
        }
        ShowDealerTitleOnUI(seat);
    }

    public void EnableOverlay(int seat) => playerList[seat].teenPattieCardPool.SetDisabledCardOverlay(true);

    public void ResizeAIPlayerCardScale(int seat) => playerList[seat].teenPattieCardPool.Enlarge(true);
    public void SetCardDefaultSize(int seat) => playerList[seat].teenPattieCardPool.Enlarge(false);

    public void ShowWinnerGlow(int seat, bool glow)
    {
        Seats[seat].Loader.WinParticleState(glow);
        if (!glow) return;
        Seats[seat].Grow(winning, 0.3);
        Effects.Burst(Spray.Confetti, Seats[seat].Holder.CanvasCentre);
    }

    public void SideShowGlowing(int seat, bool glow) => Seats[seat].Loader.SideShowGlow(glow);

    /// <summary>The dealer sits before the seat that opens the betting.</summary>
    public void EnableDealerIcon(int seat)
    {
        int dealer = (seat + Seats.Count - 1) % Seats.Count;
        Seats[(dealer + Seats.Count - 1) % Seats.Count].UI.DisableDealerIcon();
        Seats[dealer].UI.SetDealerIcon();
    }

    // ---- bets

    /// <summary>Shows what a bot has put in for a moment; the player's own chips always show.</summary>
    public void ShowAplyerBidOnUI(int seat)
    {
        var view = Seats[seat];
        view.BidHolder.Show(playerList[seat].Call);
        view.BidHolder.Active = true;
        view.BidHolder.PopIn();
        After(1.3, () => view.BidHolder.Active = false);
    }

    /// <summary>The seat's chips fly to the pot; "-1" is the boot.</summary>
    public void AnimatePlayerChaal(string amount, int seat) => Seats[seat].Chips.StartLoad(amount);

    public void AnimateWinnerAmount(int seat, bool shared = false) => Seats[seat].Chips.StartMoving(Seats[seat].BidHolder, null, 0, shared ? 2 : 1);
    public void AnimateWinnerAmountSecond(int seat) => Seats[seat].Chips.StartMoving(Seats[seat].BidHolder, null, 1, 2);

    // ---- given

    public void SetAvatar(int seat, Picture picture, string name)
    {
        if (Seats[seat].UI.AvatarImage is { } image) image.Art = picture;
        Seats[seat].UI.SetName(name);
    }

    public void HideAllTopScorerIndications()
    {
        foreach (var seat in Seats) seat.Loader.ShowTopScorerIndication(false, false);
    }

    /// <summary>The ring round the player's face in which the time runs.</summary>
    public void SetTurnIndicator(bool shown) => Seats[0].Loader.loader!.Active = shown;

    public void ShowAllBidInUI()
    {
        UpdateClientPlayerAmountInUI();
        for (int seat = 1; seat < Seats.Count; seat++) ShowAplyerBidOnUI(seat);
    }

    /// <summary>Takes the chips off the table, one after the other.</summary>
    public IEnumerator<Wait> DestroyCoinObj()
    {
        foreach (var chip in BidCoinManager.Instance!.Lying.ToArray())
        {
            BidCoinManager.Instance.RemoveTempCoin(chip);
            yield return Wait.Seconds(0.1);
        }
    }
}
