namespace Zolo.Showcase;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The table of the board games with four players: everybody rolls in turn and one pawn walks.</summary>
public sealed class BoardScene : BoardGameScene
{
    static readonly PlayerTone[] tones = [Palette.Players[0], Palette.Players[3], Palette.Players[1], Palette.Players[2]];

    readonly Track track = new(tones);
    readonly DieTray die = new();
    readonly Question players = Question.WhoPlays("hub/icon/subject"),
        rounds = new("How long?", new("One round"), new("Four rounds"), new("Ten rounds")) { Usual = 1 };

    public BoardScene() => Name = "showcase_board";

    protected override BoardTable Lay() =>
        new("Four at a board", players: 4) { Board = track, Counts = [.. tones.Select(static tone => new HomePlaces(tone))], Controls = [die] };

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        yield return Ask(rounds);

        bool computer = players.Answer == 0;
        Seat(computer, [.. tones.Select(static tone => new Side("", tone.Main, Pictures.Get("table/seat/badge-" + tone.Name)))]);
        for (int turn = 0; turn < 4 * new[] { 1, 4, 10 }[rounds.Answer]; turn++)
        {
            int seat = turn % 4, eyes = World.Random.Next(1, 7);
            ShowTurn(seat);
            var clock = ClockOf(seat);
            clock.Tween(15, time => clock.Filled = 1 - time).Ease(Ease.Linear);
            yield return computer && seat > 0 ? Wait.Seconds(0.6) : die.Roll();
            clock.StopMotion();
            clock.Filled = 0;
            die.Show(eyes);
            yield return Wait.For(track.Walk(seat, eyes));
        }
        End(track.Ranking, isAmongPeople: !computer);
    }

    /// <summary>The board with a pawn on its way for each seat, and three at home.</summary>
    sealed class Track : Node
    {
        static readonly Vector2[] yards = [new(230, 754), new(230, 214), new(770, 214), new(770, 754)];
        static readonly (int X, int Y)[] way = [.. Way()];

        readonly Image[] walkers;
        readonly int[] steps = [3, 8, 2, 11];

        public Track(PlayerTone[] tones) : base("Board")
        {
            Add(new Image("showcase/ludo/board")).Fill();
            foreach (var (yard, tone) in yards.Zip(tones))
                for (int i = 0; i < 3; i++) Pawn(tone).At(yard + new Vector2(i % 2 == 0 ? -58.3f : 58.3f, (i < 2 ? -58.3f : 58.3f) - 14.6f));
            walkers = [.. tones.Select((tone, seat) => Pawn(tone).At(Place(seat)))];
        }

        Image Pawn(PlayerTone tone) => Add(new Image("showcase/ludo/pawn-" + tone.Name)).Sized(61, 85.4f);

        public IEnumerable<int> Ranking => Enumerable.Range(0, steps.Length).OrderByDescending(seat => steps[seat]);

        Vector2 Place(int seat)
        {
            var (x, y) = way[(steps[seat] + 13 * seat) % way.Length];
            return new(80 + 60 * x, 64 + 60 * y - 12);
        }

        public IEnumerator<Wait> Walk(int seat, int eyes)
        {
            for (; eyes > 0; eyes--)
            {
                steps[seat]++;
                yield return walkers[seat].MoveTo(Place(seat), 0.16).Ease(Ease.InOutSine);
            }
        }

        static IEnumerable<(int, int)> Way()
        {
            (int X, int Y)[] corners = [(6, 13), (6, 9), (5, 8), (0, 8), (0, 6), (5, 6), (6, 5),
                (6, 0), (8, 0), (8, 5), (9, 6), (14, 6), (14, 8), (9, 8), (8, 9), (8, 14), (6, 14)];
            var at = corners[0];
            yield return at;
            foreach (var corner in corners)
                while (at != corner)
                {
                    at = (at.X + Math.Sign(corner.X - at.X), at.Y + Math.Sign(corner.Y - at.Y));
                    yield return at;
                }
        }
    }

    /// <summary>The die and the button that rolls it.</summary>
    sealed class DieTray : Node
    {
        readonly Inset ground = new() { Radius = 40 };
        readonly Image die = new("showcase/ludo/die-6");
        readonly PushButton roll = PushButton.Primary("Roll");

        public DieTray() : base("Die")
        {
            Add(ground).Fill();
            Add(die).Turned(-8);
            Add(roll);
            Size = new(442, 159);
        }

        protected override void Resized()
        {
            die.Sized(Height * 0.62f, Height * 0.62f).At(Width * 0.19f, Height / 2);
            roll.Sized(Width * 0.583f, 84).At(Width * 0.653f, Height / 2);
        }

        public Wait Roll()
        {
            var rolled = new Operation();
            roll.Enabled = true;
            roll.Clicked = () => { roll.Enabled = false; rolled.Finish(); };
            return rolled;
        }

        public void Show(int eyes)
        {
            die.Art = Pictures.Get("showcase/ludo/die-" + eyes);
            die.Punch();
        }
    }

    /// <summary>Four places for pawns that have come home.</summary>
    sealed class HomePlaces : Node
    {
        readonly PlayerTone tone;

        public HomePlaces(PlayerTone tone)
        {
            this.tone = tone;
            Size = new(138, 30);
        }

        protected override void Draw(Painter painter)
        {
            for (int i = 0; i < 4; i++)
            {
                painter.Circle(15 + 36 * i, 15, 15, Palette.Inset.Fade(0.6f));
                painter.Ring(15 + 36 * i, 15, 14, tone.Light.Fade(0.6f), 2);
                if (i == 0) painter.Picture(Pictures.Get("table/seat/badge-" + tone.Name), new(0, 0, 30, 30));
            }
        }
    }
}
