namespace Connect4;

/// <summary>What others may ask of the game's classes by a promised name.</summary>
public static class C4GivenNames
{
    extension(C4Game game)
    {
        public int GetRound() => game.round;
        public int SwitchRound(int round) => 1 - round;
        public C4Player? GetPlayerByIndex(int index) =>
            index is 0 or 1 ? new(index == 1 && game.pvcom ? PlayerType.BOT : PlayerType.CLIENT, index) : null;
    }

    extension(C4Analytics)
    {
        public static void MatchComplete() { }
        public static void MatchWin() { }
        public static void LOGIT(string key) { }
    }
}
