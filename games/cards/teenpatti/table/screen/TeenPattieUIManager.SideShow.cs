namespace TeenPattie;

using Zolo.Engine;
using Zolo.TeenPatti;

/// <summary>Show and side show, whoever asks.</summary>
public sealed partial class TeenPattieUIManager
{
    const int secondsToAnswer = 8;

    bool? answer;

    /// <summary>After a seat has paid to see: with two players left that was the last bet, else the player before must answer.</summary>
    void AfterShow(int seat, float delay, Action done)
    {
        if (!Table.IsPlaying)
        {
            ShowDealerTitleOnUI(seat, "called SHOW");
            ShowCalled();
            return;
        }
        SideShowGlowing(seat, true);
        SideShowGlowing(Table.Asked, true);
        ShowDealerTitleOnUI(seat, $"requested a side show for {playerList[seat].Call:N0}");
        Run(SideShowing(seat, Table.Asked, delay, done));
    }

    /// <summary>The last two bring their hands forward; then the cards are turned.</summary>
    public void ShowCalled()
    {
        FadeOutBidHolder();
        Expect(true);
        After(teenPattieGame.IsOnlyWaited ? 1 : 3, () =>
        {
            Expect(false);
            teenPattieRound.FinishRound();
        });

        void Expect(bool glow)
        {
            foreach (var seat in Table.Seats.Where(static seat => !seat.IsPacked))
            {
                SideShowGlowing(seat.Index, glow);
                ResizeAIPlayerCardScale(seat.Index);
            }
        }
    }

    public IEnumerator<Wait> SideShowing(int requester, int asked, float delay, Action done)
    {
        int[] both = [requester, asked];
        foreach (int seat in both.Where(static seat => seat != 0))
        {
            ResizePicOnCall(seat);
            ResizeAIPlayerCardScale(seat);
        }

        bool accepts = false;
        if (asked == 0)
        {
            yield return Wait.For(AskPlayer(requester));
            accepts = answer == true;
        }
        else
        {
            yield return Wait.Seconds(requester == 0 ? 2.5 : delay);
            accepts = ShouldAcceptShowInvitation(asked);
        }

        int loser = Table.AnswerSideShow(accepts);
        // Only the player gets to see another hand.
        if (accepts && both.Contains(0))
        {
            foreach (int seat in both) playerList[seat].teenPattieCardPool.FlipAllCards();
            yield return Wait.Seconds(2);
        }
        foreach (int seat in both)
        {
            SideShowGlowing(seat, false);
            SetDefaultImageSizeCallEnd(seat);
            if (seat == 0) continue;
            if (seat != loser) playerList[seat].teenPattieCardPool.UnFlipAllCards();
            SetCardDefaultSize(seat);
        }
        if (loser >= 0)
        {
            HideAvatarLoad(loser);
            PackedAvatar(loser);
            int winner = loser == asked ? requester : asked;
            if (winner == 0) ShowDealerTitleOnUI(-1, "You have won the side show");
            else ShowDealerTitleOnUI(winner, "has won the side show");
            if (loser == 0) yield return Wait.Seconds(1.5);   // the others, who bet at once from now on, would talk it away
        }
        else ShowDealerTitleOnUI(asked, "rejected the side show");
        done();
    }

    /// <summary>Waits for the player's answer; none within the time is a refusal.</summary>
    IEnumerator<Wait> AskPlayer(int requester)
    {
        answer = null;
        var last = new LastSeconds();
        SideShowPanel.Open(NameOf(requester) + " requested a side show");
        for (int left = secondsToAnswer; left >= 0 && answer is null; left--)
        {
            SideShowPanel.Time = left + "s";
            last.Listen(left);
            double until = World.Now + 1;
            yield return Wait.Until(() => answer is not null || World.Now >= until);
        }
        SideShowPanel.Close();
    }

    public void SideShowAccept() => answer ??= true;
    public void SideShowReject() => answer ??= false;

    public bool ShouldAcceptShowInvitation(int seat) => Bot.AcceptsSideShow(Table.Seats[seat].Rank.Class, World.Random);

    // ---- given

    /// <summary>Whom that seat would ask: the last player before it who is still in; -1 when there is none.</summary>
    public int WishedPlayerIndex(int seat)
    {
        int before = Table.Before(seat);
        if (before != seat) return before;
        Log.Error("Kuch toh Garbar haii in RequestedPlayerIndex");
        return Outcome.Nobody;
    }
}
