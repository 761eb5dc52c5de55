namespace CandyMatch;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The board as it is seen and touched.</summary>
public sealed class BoardView : Node, IOnlooker
{
    /// <summary>In cells: how far a finger moves before its swap is decided.</summary>
    const float maxSwipeLength = 0.3f, swipeRestar = 0.1f;

    const double beforeHint = 1;
    const float largest = 90;

    readonly float cell;
    readonly Dictionary<Candy, CandyView> views = [];
    readonly Node candies = new("Candies"), numbers = new("Numbers");
    readonly BoardEffects effects;
    readonly Node mark;
    /// <summary>Under the finger; and the one that was clicked, waiting for the click that says where it goes.</summary>
    Candy? held, chosen;
    Vector2 from;
    TimedStep? hint;

    /// <param name="room">what there is for the board and its frame</param>
    public BoardView(Board board, Vector2 room) : base("Board")
    {
        Board = board;
        var free = room - new Vector2(2 * BoardFrame.Border);
        cell = MathF.Floor(MathF.Min(largest, MathF.Min(free.X / Board.Width, free.Y / Board.Height)));
        Size = new(Board.Width * cell, Board.Height * cell);
        Add(new BoardFrame()).Stretch(-BoardFrame.Border, -BoardFrame.Border, -BoardFrame.Border, -BoardFrame.Border - 8);
        // Candies come in from behind the frame.
        var window = Add(new Node("Window").Fill());
        window.Clips = true;
        window.Add(new BoardTiles(board, cell, isAbove: false)).Fill();
        window.Add(candies).Fill();
        window.Add(new BoardTiles(board, cell, isAbove: true)).Fill();
        mark = Add(new Mark().Sized(cell, cell)).Hidden();
        Add(effects = new BoardEffects(cell, numbers)).Fill();
        Add(numbers).Fill();
        foreach (var candy in Board.CandyQueue) views[candy] = candies.Add(new CandyView(candy, cell, PlaceOf));
        candies.TakesInput = window.TakesInput = effects.TakesInput = numbers.TakesInput = false;

        Pressed = Press;
        Released = Release;
        DragMoved = Pull;
        DragEnded = _ => LetGo();
        Attach(new Motion(this));
    }

    /// <summary>How much larger it can be in another room, with cells up to that size.</summary>
    public float ScaleFor(Vector2 room, float largest)
    {
        var all = Size + new Vector2(2 * BoardFrame.Border, 2 * BoardFrame.Border + 8);
        return MathF.Min(largest / cell, MathF.Min(room.X / all.X, room.Y / all.Y));
    }

    /// <summary>A finger comes down: what only waits for the player need wait no longer.</summary>
    public Action Touched { get; set; } = static () => { };

    /// <summary>The player did something: the board has steps to make.</summary>
    public Action Moved { get; set; } = static () => { };

    public Board Board { get; }

    public Vector2 PlaceOf(int column, int row) => new((column + 0.5f) * cell, (Board.Height - row - 0.5f) * cell);

    // ---- touches

    void Press(Pointer pointer)
    {
        Touched();
        var place = pointer.On(this) / cell;
        if (Board.GetCandy((int)place.X, Board.Height - 1 - (int)place.Y) is not { } candy) return;
        views[candy].Squeeze();
        var first = chosen;
        Choose(null);
        if (Board.GameState != GameStateType.MOVE || Board.IsBusy || !candy.IsInputActive) return;
        if (Board.TBooster != BoosterType.NONE)
        {
            Board.MakeBoosterCandy(candy);
            Moved();
        }
        else if (first is not null && Way(first, candy) is var way and not SwipeData.NONE)
        {
            if (Board.Swipe(first, way)) Moved();
        }
        else if (Board.IsCandyInput(candy.column, candy.row)) (held, from, isAgain) = (candy, pointer.On(this), first == candy && !World.Input.IsSecondClick);
    }

    bool isAgain;

    /// <summary>A click on a candy, without a swipe, chooses it; another one lets it go.</summary>
    void Release(Pointer pointer)
    {
        if (held is { } candy && !isAgain && !pointer.IsCancelled) Choose(candy);
        LetGo();
    }

    void Choose(Candy? candy)
    {
        chosen = candy;
        mark.Active = candy is not null;
        if (candy is not null) mark.Position = PlaceOf(candy.column, candy.row);
    }

    /// <summary>From one candy to its neighbour.</summary>
    static SwipeData Way(Candy candy, Candy other) => (other.column - candy.column, other.row - candy.row) switch
    {
        (1, 0) => SwipeData.RIGHT, (-1, 0) => SwipeData.LEFT, (0, 1) => SwipeData.UP, (0, -1) => SwipeData.DOWN, _ => SwipeData.NONE,
    };

    /// <summary>The candy follows the finger; far enough, it changes places without waiting for the release.</summary>
    void Pull(Pointer pointer)
    {
        if (held is not { } candy) return;
        var way = (pointer.On(this) - from) / cell;
        bool isAcross = MathF.Abs(way.X) > MathF.Abs(way.Y);
        if (MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) <= maxSwipeLength)
        {
            views[candy].Pulled = cell * (isAcross ? way with { Y = 0 } : way with { X = 0 });
            return;
        }
        LetGo();
        if (Board.Swipe(candy, SwipeCalculate(way))) Moved();
    }

    void LetGo()
    {
        if (held is { } candy) views[candy].Pulled = default;
        held = null;
    }

    /// <param name="way">in cells, y down as on the canvas</param>
    public static SwipeData SwipeCalculate(Vector2 way)
    {
        if (MathF.Abs(way.X) <= swipeRestar && MathF.Abs(way.Y) <= swipeRestar) return SwipeData.NONE;
        float swipeAngle = MathF.Atan2(-way.Y, way.X) * 180 / MathF.PI;
        return swipeAngle switch
        {
            > -45 and <= 45 => SwipeData.RIGHT,
            > 45 and <= 135 => SwipeData.UP,
            > 135 or <= -135 => SwipeData.LEFT,
            < -45 => SwipeData.DOWN,
            _ => SwipeData.NONE,
        };
    }

    // ---- what the board tells

    void IOnlooker.Swapped(Candy candy, Candy other)
    {
        views[candy].Glide();
        views[other].Glide();
        views[candy].ToFront();
        effects.SwipeCandy(views[candy].Position, views[other].Position);
    }

    void IOnlooker.ColorBombChose(Candy bomb, IReadOnlyList<Candy> candies)
    {
        var from = PlaceOf(bomb.column, bomb.row);
        foreach (var candy in candies)
            if (candy != bomb) effects.Strike(from, PlaceOf(candy.column, candy.row));
    }

    void IOnlooker.SpecialMade(Candy candy) => views[candy].Swell();
    void IOnlooker.Made(Candy candy) => views[candy].Enter();
    void IOnlooker.Fell(Candy candy) => views[candy].Fall();
    void IOnlooker.WentThrough(Tile portal, Candy candy) => views[candy].GoThrough(PlaceOf(portal.column, portal.row), PlaceOf(candy.column, candy.row));
    void IOnlooker.Gone(Candy candy) => views[candy].Leave();

    void IOnlooker.Shuffled()
    {
        foreach (var view in views.Values) view.Glide();
    }

    void IOnlooker.Destroyed(Candy candy) => effects.CandyParticlePlay(candy, PlaceOf(candy.column, candy.row));
    void IOnlooker.Cleared() => effects.ShowPoints();
    void IOnlooker.TileCracked(Tile tile) => effects.Crack(tile, PlaceOf(tile.column, tile.row));
    void IOnlooker.TileDestroyed(Tile tile) => effects.TileParticlePlay(tile, PlaceOf(tile.column, tile.row));
    void IOnlooker.Vibrate() => VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
    void IOnlooker.Play(Clip clip) => CandyMatchAudioManager.Play(clip, Board.Link);

    public Action ShufflingText { get; set; } = static () => { };
    void IOnlooker.ShowShufflingText() => ShufflingText();

    void IOnlooker.TurnBegan()
    {
        Choose(null);
        HideHint();
        hint = this.After(beforeHint, ShowHint);
    }

    void ShowHint()
    {
        if (Board.GameState != GameStateType.MOVE || Board.Matches.MakeHintCandy() is not var (moving, one, other)) return;
        foreach (var candy in (Candy[])[moving, one, other]) views[candy].MakeHint(true);
    }

    public void HideHint()
    {
        hint?.Stop();
        foreach (var view in views.Values) view.MakeHint(false);
    }

    /// <summary>Round the chosen candy.</summary>
    sealed class Mark : Node
    {
        public Mark() : base("Chosen") => TakesInput = false;

        protected override void OnActive(bool active)
        {
            if (active) this.PopIn(0.2);
        }

        protected override void Draw(Painter painter)
        {
            painter.Frame(3, 3, Width - 6, Height - 6, Palette.Of(0x5A1240), 9, Width * 0.22f);
            painter.Frame(3, 3, Width - 6, Height - 6, Palette.Gold, 5, Width * 0.22f);
        }
    }

    sealed class Motion(BoardView view) : Component
    {
        protected override void Update()
        {
            foreach (var candy in view.views.Values) candy.Move(World.Delta);
        }
    }
}
