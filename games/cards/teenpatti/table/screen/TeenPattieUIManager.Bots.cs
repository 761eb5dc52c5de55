namespace TeenPattie;

using Zolo.Engine;
using Zolo.TeenPatti;

/// <summary>The turn of a bot: it makes up its mind, takes its time, and acts.</summary>
public sealed partial class TeenPattieUIManager
{
    /// <summary>So long a bot takes when nobody waits to play.</summary>
    const float atOnce = 0.3f;

    TimedStep? bidExposeCoroutine;

    void ExposeBot(int seat, Action done, bool isTvmatch, bool hasWaitTime)
    {
        bidExposeCoroutine?.Stop();
        ShowAvatarLoad(seat);
        ResizePicOnCall(seat);
        var bot = Table.Seats[seat];
        if (!Bot.StaysBlind(bot, World.Random)) bot.Look();
        Seats[seat].UI.SetBlindText(bot.IsBlind ? "Blind" : "Seen");
        ShowPrice(seat);
        Table.StakeBot(seat);
        bidExposeCoroutine = Run(ExposeBidOfPlayer(ThinkingTime(bot, isTvmatch && !hasWaitTime), done, seat));
    }

    /// <summary>The blind bet at once; who has looked often ponders.</summary>
    float ThinkingTime(Seat bot, bool hurries)
    {
        if (teenPattieGame.IsOnlyWaited) return atOnce;
        float roll = hurries ? 0 : Between(1, 4.5f);
        return roll < 3.5f && !bot.IsBlind ? Between(2.5f, 4.5f) : Between(1.5f, 2);
    }

    float Between(float least, float most) => least + (most - least) * World.Random.NextSingle();

    public IEnumerator<Wait> ExposeBidOfPlayer(float delay, Action done, int seat)
    {
        var wish = Bot.Wish(Table.Seats[seat].Rank.Class, World.Random);
        yield return Wait.Seconds(delay);
        var choice = Bot.Choose(Table, seat, wish);
        playerList[seat].IsDouble = choice == ChaalMode.doubleChaal;
        Bot.Play(Table, seat, choice);

        HideAvatarLoad(seat);
        SetDefaultImageSizeCallEnd(seat);
        switch (choice)
        {
            case ChaalMode.pack:
                PackedAvatar(seat);
                if (Table.ActiveCount > 2) ShowAIPlayerMessage(seat, "is observing the game");
                Play(static sounds => sounds.CARD_DEAL);
                ThrowGift(seat, World.Random.Next(1, 5));
                break;
            case ChaalMode.sideShow:
                SideShowChaal(seat);
                AfterShow(seat, delay, done);
                yield break;
            default:
                ShowBet(seat);
                if (choice == ChaalMode.chaal && World.Random.Next(10) == 0) ThrowGift(World.Random.Next(Seats.Count), World.Random.Next(1, 6));
                break;
        }
        done();
    }

    void ThrowGift(int receiver, int gift)
    {
        int sender = World.Random.Next(1, Seats.Count);
        if (sender == receiver) sender = sender % (Seats.Count - 1) + 1;   // nobody gives to himself
        TeenPattieGiftManager.Instance?.SetGiftImage(receiver, gift, sender, false, null);
    }
}
