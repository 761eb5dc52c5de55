namespace Zolo.Tests;

using CandyMatch;
using Zolo.Engine;

public class FlowTests
{
    static readonly string[] open = [.. Enumerable.Repeat(".......", 7)];

    sealed class Witness : IOnlooker, IScreens
    {
        public readonly List<string> Seen = [];

        public void Play(Clip clip) { if (clip is Clip.REACHED_GOAL) Seen.Add("goal"); }
        public void ShowShufflingText() => Seen.Add("shuffle");
        public void SetComplimentText(ComplimentType type) => Seen.Add(type.ToString());
        public void GameOverShow(bool isCompleted, bool isStuck) => Seen.Add(isCompleted ? "won" : isStuck ? "stuck" : "lost");
    }

    [Fact]
    public void A_level_is_won_with_the_points_of_its_last_move_and_saved_for_good()
    {
        string file = Path.Combine(Directory.CreateTempSubdirectory("candy").FullName, "save");
        var witness = new Witness();
        var shop = new Sweetshop(["moves 1", "goal red 3"], open, new(file)).Reds("..r....", "rr.....");
        shop.Flow.Screens = witness;
        shop.Board.Onlooker = witness;
        shop.Swap(2, 1, SwipeData.DOWN);
        Assert.Equal((0, 1), (shop.Flow.MoveCounter, shop.Flow.LevelStar));
        shop.Flow.AddPoint(7000);
        shop.Board.Resolve();
        Assert.Equal(["goal", "won"], witness.Seen);
        Assert.Equal(3, shop.Flow.LevelStar);

        SafeFile.Finish();
        var saved = new CandyMatchData(file);
        Assert.Equal((1, 3, -1), (saved.GetData("candy_last_level", 0), saved.GetData("candy_level_0", -1), saved.GetData("candy_level_1", -1)));
        saved.SetLastLevelData(0, 2);
        Assert.Equal((1, 2), (saved.GetData("candy_last_level", 0), saved.GetData("candy_level_0", -1)));
    }

    [Fact]
    public void A_level_left_while_sweets_fall_or_its_bonus_runs_stays_won()
    {
        var save = new CandyMatchData(file: null);
        var shop = new Sweetshop(["moves 4", "goal red 3"], open, save).Reds("..r....", "rr.....");
        // One move is used. The winning swap is free, the candies of the bonus are not.
        shop.Flow.DecreaseMove();
        shop.Flow.IsDecreaseMove = false;
        shop.Swap(2, 1, SwipeData.DOWN);
        Assert.Equal(1, save.GetData("candy_last_level", 0));
        while (shop.Board is { IsBusy: true, IsBonusCandy: false }) shop.Board.Step();
        Assert.Equal((1, 3), (save.GetData("candy_last_level", 0), shop.Flow.MoveCounter));
        Assert.InRange(save.GetData("candy_level_0", -1), 1, 3);
        shop.Board.Resolve();
        Assert.Equal((1, 0), (save.GetData("candy_last_level", 0), shop.Flow.MoveCounter));
        Assert.Equal(shop.Flow.LevelStar, save.GetData("candy_level_0", -1));
    }

    [Fact]
    public void Who_leaves_before_a_shuffle_keeps_what_it_brings()
    {
        var save = new CandyMatchData(file: null);
        var shop = new Sweetshop(["moves 20", "goal score 1"], open, save);
        shop.Board.GameState = GameStateType.WAIT;
        shop.Board.CheckMatchesCandy();
        Assert.True(shop.Board.IsAtRest);
        shop.Flow.Leave();
        Assert.Equal(1, save.GetData("candy_last_level", 0));
    }

    [Fact]
    public void A_lost_level_goes_on_with_five_more_moves()
    {
        var witness = new Witness();
        var shop = new Sweetshop(["moves 1", "goal red 90"], open).Reds("..r....", "rr.....");
        shop.Flow.Screens = witness;
        shop.Board.Onlooker = witness;
        shop.Swap(2, 1, SwipeData.DOWN).Board.Resolve();
        Assert.Equal(["lost"], witness.Seen);
        shop.Flow.SetExtraMove();
        shop.Board.Resolve();
        Assert.Equal((5, GameStateType.MOVE), (shop.Flow.MoveCounter, shop.Board.GameState));
    }

    [Theory]
    [InlineData(499, null)]
    [InlineData(500, "GOOD")]
    [InlineData(1000, "SUPER")]
    [InlineData(2000, "YUMMY")]
    public void A_good_move_is_praised(int points, string? praise)
    {
        var witness = new Witness();
        var shop = new Sweetshop { Flow = { Screens = witness } };
        shop.Flow.AddPoint(points);
        shop.Flow.PlayerTurn();
        Assert.Equal(praise, witness.Seen.SingleOrDefault());
    }

    [Fact]
    public void A_menu_gives_back_the_turn_only_to_who_had_it()
    {
        var shop = new Sweetshop().Reds("..r....", "rr.....");
        shop.Swap(2, 1, SwipeData.DOWN);
        shop.Flow.GamePlayPause(true);
        shop.Flow.GamePlayPause(false);
        Assert.Equal(GameStateType.WAIT, shop.Board.GameState);
        shop.Board.Resolve();
        Assert.Equal(GameStateType.MOVE, shop.Board.GameState);
    }

    [Fact]
    public void A_board_that_no_shuffle_helps_is_lost()
    {
        var witness = new Witness();
        var flow = new GameManager(new Random(1), [LevelReader.Read("", ["moves 9", "rating 1", "goal red 9", "board", "..", ".."])], new(file: null));
        flow.Screens = witness;
        flow.Board.Onlooker = witness;
        flow.PlayLevel(0);
        flow.Board.Resolve();
        Assert.Equal([.. Enumerable.Repeat("shuffle", 10), "stuck"], witness.Seen);
    }

    [Fact]
    public void Boosters_cost_no_move()
    {
        var shop = new Sweetshop();
        shop.Board.TBooster = BoosterType.BOOSTER_BOMB;
        shop.Board.MakeBoosterCandy(shop[3, 3]);
        shop.Board.Step();
        Assert.Equal((9, 20), (shop.Cleared, shop.Flow.MoveCounter));
        shop.Board.Resolve();
        shop.Board.TBooster = BoosterType.LOLLIPOP;
        shop.Lay(0, 0, CandyType.LIQUORICE_SWIRL).Board.MakeBoosterCandy(shop[0, 0]);
        shop.Board.Resolve();
        Assert.Equal((CandyType.LIQUORICE_SWIRL, GameStateType.MOVE, BoosterType.NONE), (shop[0, 0].m_Type, shop.Board.GameState, shop.Board.TBooster));
    }
}
