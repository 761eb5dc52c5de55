namespace Zolo.Tests;

using Zolo.RoroVaru;

public class RulesTests
{
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Beads_never_leave_the_ring_and_catches_add_up(int seats)
    {
        for (int seed = 0; seed < 500; seed++)
        {
            var match = new RushLudoGameManager(GameType.Computer, seats, new(seed));
            Assert.Equal(seats - 1, match.ActivePlayerList.Count(static player => player.AI));
            int sentHome = 0;
            for (int turn = 0; turn < 400; turn++)
            {
                var player = match.Current;
                var (eyes, isPlayed) = match.GetDiceNumber();
                if (!isPlayed) { Assert.NotEqual(player, match.Current); continue; }
                var move = match.BeadMove(match.AI_Decision(eyes), eyes);
                if (move.Victim is not null)
                {
                    sentHome++;
                    Assert.Equal(move.Victim.Player.startPoint, move.Victim.currentPoint);
                }
                Assert.Equal(eyes == 6 || move.Victim is not null, match.Current == player);
                Assert.Equal(4 * seats, Enumerable.Range(0, RushLudoRing.Points).Sum(point => match.At(point).Count));
            }
            Assert.Equal(sentHome, match.ActivePlayerList.Sum(player => player.KillCount));
            Assert.Equal(match.ActivePlayerList.Max(player => player.KillCount), match.PlayerScoreList[0].KillCount);
        }
    }

    [Fact]
    public void The_clock_shows_every_second_once_and_ends_at_nothing()
    {
        var clock = new RushLudoClock(2);
        Assert.Equal("2:59", clock.Text);
        var shown = new List<string> { clock.Text };
        for (int frame = 0; clock.IsRunning; frame++)
        {
            Assert.True(frame < 60 * 200);
            clock.Advance(1 / 60f);
            if (shown[^1] != clock.Text) shown.Add(clock.Text);
        }
        Assert.Equal("0:00", clock.Text);
        Assert.Equal(180, shown.Count);
        Assert.DoesNotContain(shown, text => text.Contains('-') || text.Length > 6);
    }
}
