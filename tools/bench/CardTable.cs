namespace Zolo.Bench;

using System.Diagnostics;
using Zolo.Engine;

/// <summary>Forty minutes at a card table with no window: computer players think, cards fly, tricks are counted.</summary>
sealed class CardTable : Scene
{
    const double minutes = 40;

    int tricks;

    protected override void Build(Stage stage) => stage.Attach(new Dealer(this));

    public static (double Seconds, int Tricks) Measure()
    {
        Play();   // compiled
        double best = double.MaxValue;
        int tricks = 0;
        for (int i = 0; i < 5; i++)
        {
            long start = Stopwatch.GetTimestamp();
            tricks = Play();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return (best, tricks);
    }

    static int Play()
    {
        var world = new World(seed: 3);
        var table = world.Open(new CardTable());
        for (int i = 0; i < 4; i++) world.Step(minutes * 60 / 4);
        return table.tricks;
    }

    sealed class Dealer(CardTable table) : Component
    {
        protected override void Start() => Run(Match());

        IEnumerator<Wait> Match()
        {
            while (true)
            {
                var cards = new Node[52];
                for (int i = 0; i < 52; i++)
                {
                    cards[i] = Node.Add(new Node("Card").Sized(130, 182).At(360, 640));
                    cards[i].MoveTo(100 + i % 13 * 40, 200 + i / 13 * 250, 0.24f);
                    yield return Wait.Seconds(0.06);
                }
                for (int trick = 0; trick < 13; trick++)
                {
                    for (int player = 0; player < 4; player++)
                    {
                        yield return Wait.Seconds(0.5 + World.Random.NextDouble());
                        var card = cards[trick * 4 + player];
                        card.TurnTo(90 * player, 0.24f);
                        yield return card.MoveTo(360, 640, 0.24f);
                    }
                    yield return Wait.Seconds(0.8);
                    for (int player = 0; player < 4; player++) cards[trick * 4 + player].FadeTo(0, 0.3f);
                    yield return Wait.Seconds(0.3);
                    table.tricks++;
                }
                Node.DestroyChildren();
            }
        }
    }
}
