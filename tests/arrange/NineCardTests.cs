namespace Zolo.Arrange.Tests;

using NineCardGame;
using ZoloKit.UI;

public class NineCardTests
{
    static GameTable Open(int seed)
    {
        var table = new GameTable(NineCardRecord.Record("10"), seed);
        table.World.Screen.Resize(1280, 720);
        return table;
    }

    static void PlayUntil(GameTable table, Func<bool> done)
    {
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 9000);
            if (table.Shows("Play") && NineCardUiManager.instance!.playerMoveAblePanel.TakesInput)
            {
                // As good as the others, else the player hardly ever wins.
                NineCardUtil.Rules.ApplyBestCombo(ref NineCardUiManager.instance!.PlayerList[0].distributedCards, clientHand: false, iterationCheck: true);
                table.Tap("Play", 0);
            }
            table.World.Play(0.1);
        }
    }

    [Fact]
    public void The_pot_goes_to_whoever_wins_two_rounds_and_grows_with_every_draw()
    {
        using var table = Open(2);
        var (screen, chips, bulbs) = (NineCardUiManager.instance!, NineCardChipsController.instance!, NineCardBulbController.instance!);
        int deals = 0, draws = 0, wins = 0, pot = 0, own = 300;
        int[] lights = [];
        Action? check = null;
        screen.OnWin += (winner, _) => Ended(winner);
        screen.OnDraw += _ => Ended(-1);

        void Ended(int winner)
        {
            deals++;
            (pot, own) = (pot + 15, own - 5);
            Assert.Equal(winner, Array.FindIndex(lights, static lit => lit >= 2));
            if (winner < 0) draws++;
            else (pot, own) = (0, own + (winner == 0 ? pot : 0));
            if (winner == 0) wins++;
            var (expectedPot, expectedOwn) = (pot, own);
            check = () => Assert.Equal((expectedPot, expectedOwn), (chips.m_LastGameChipCount, chips.m_PlayerChipCount));
        }

        PlayUntil(table, () =>
        {
            check?.Invoke();
            check = null;
            if (bulbs.m_AllLights.Sum(static row => row.Lit) == 3) lights = [.. bulbs.m_AllLights.Select(static row => row.Lit)];
            return deals >= 12 && draws > 0 && wins > 0;
        });
        chips.m_PlayerChipCount = 5;
        PlayUntil(table, () => chips.m_PlayerChipCount != 5);
        Assert.Equal(300, chips.m_PlayerChipCount);
        Assert.Equal(300, Zolo.Engine.Preferences.GetInt(NineCardConstants.NINE_CARD_PLAYER_COIN_SAVE_KEY, 0));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Whoever_leaves_or_starts_again_is_told_that_won_chips_are_lost()
    {
        using var table = Open(2);
        var asked = new List<string>();
        HubQuestion.Ask = (question, _) => asked.Add(question);
        foreach (int chips in new[] { 300, 305 })
        {
            NineCardChipsController.instance!.m_PlayerChipCount = chips;
            HubQuestion.BeforeLeaving(static () => { });
            HubQuestion.BeforeRestart(static () => { });
        }
        Assert.Equal(["Are you sure you want to exit?", "Start again?\nThis match will be lost.",
            "Are you sure you want to exit?\nThe chips you won will be lost.", "Start again?\nThe chips you won will be lost."], asked);
    }

    [Fact]
    public void A_hand_lies_on_the_cloth_with_its_highest_card_first()
    {
        using var table = Open(4);
        var hands = NineCardUiManager.instance!.Hands;
        table.World.Play(4);
        table.Tap("Play", 0);
        for (int step = 0; hands.Any(static hand => hand.playedCards.Count == 0); step++)
        {
            Assert.InRange(step, 0, 200);
            table.World.Play(0.1);
        }
        table.World.Play(0.6);
        foreach (var hand in hands)
        {
            int[] values = [.. hand.playedCards.OrderBy(card => hand.InstantiatedCards[card].X).Select(static card => card.Value)];
            Assert.Equal(values.OrderDescending(), values);
        }
    }

    [Fact]
    public void The_player_can_deal_each_hand_himself()
    {
        using var table = Open(4);
        var screen = NineCardUiManager.instance!;
        PlayUntil(table, () => table.Shows("Auto-deal"));
        table.Tap("Auto-deal", 6);
        PlayUntil(table, () => table.Shows("Deal"));
        int held = screen.PlayerList[0].distributedCards.Count;
        table.World.Play(10);
        Assert.Equal(held, screen.PlayerList[0].distributedCards.Count);
        table.Tap("Deal", 0.7);
        Assert.Equal(held - 3, screen.PlayerList[0].distributedCards.Count);
        PlayUntil(table, () => table.Shows("Deal"));
        table.Tap("Auto-deal", 0.7);
        Assert.Equal(held - 6, screen.PlayerList[0].distributedCards.Count);
        Assert.Empty(table.Errors);
    }
}
