namespace Zolo.TrickGames;

/// <summary>How the seats feel about a trick.</summary>
public static class Moods
{
    /// <summary>After a trick one seat may show how it feels: mostly the winner, sometimes a neighbour who lost.</summary>
    public static (int Seat, string Emoji) AfterTrick(int winner, int seats, Random random)
    {
        double mood = random.NextDouble();
        if (random.NextDouble() < 0.75) return (winner, mood < 0.5 ? "Laugh" : "Wink");
        return ((winner + (random.Next(2) == 0 ? 1 : seats - 1)) % seats, mood < 0.5 ? "Cry" : "Angry");
    }

    /// <summary>What a seat answers to another one's emoji; nothing to one it does not know.</summary>
    public static string Answer(string emoji, Random random)
    {
        bool usual = random.Next(3) < 2;
        return emoji switch
        {
            "Cry" or "Angry" => usual ? "Laugh" : "Wink",
            "Laugh" or "Wink" => usual ? "Cry" : "Angry",
            _ => "",
        };
    }
}
