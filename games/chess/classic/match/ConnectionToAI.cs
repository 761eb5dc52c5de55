namespace Zolo.Chess;

using Zolo.Chess.Opponent;
using Zolo.Engine;

/// <summary>The board's line to the computer, new for every game.</summary>
public sealed class ConnectionToAI(EngineHelper helper)
{
    /// <summary>One computer for the whole run. It thinks beside the game, with the world's clock and luck.</summary>
    sealed class Plugin
    {
        public readonly ChessModule Module = new(World.Current.Random.Next(), Beside(World.Current), Clock(World.Current));

        static Action<Action> Beside(World world) => work => world.Aside(work);
        static Func<double> Clock(World world) => () => world.RealNow;
    }

    static ChessModule PluginClass => World.Own<Plugin>().Module;

    public AICallback Callback { get; } = new(helper);

    public string ConnectEngine(bool isHumanWhite, int thinkingTime, int elo) => PluginClass.startModule(Callback, isHumanWhite, thinkingTime, elo);
    public string SetFanBoard(string fan) => PluginClass.setFANBoard(fan);

    // ---- given

    public string HumanMove(int form, int to, int promote) => PluginClass.humanMove(form, to, promote);
}

/// <summary>Takes the computer's answers and drops those that no longer fit.</summary>
public sealed class AICallback(EngineHelper helper) : ChessCallback
{
    public void moveFromAI(string s) => helper.Enqueue(() => Receive(s.Trim()));

    void Receive(string s)
    {
        Log.Info("-------------------->>>> callback from android: " + s);
        if (BoardScript.Instance is not { } board || !board.Hears(this) || s == Data.AiMoveStr || s == "invalid") return;
        int count = AIToProtocol.CountPgnMove(s);
        if (count < 0) BoardScript.BoardGameOver((GameResult)(-1 - count));
        else if (count > Data.totalMove)
        {
            Log.Info("-------------------->>>> Helper android: " + s);
            Log.Info("-------------------->>>> Inside Helper android" + s);
            helper.MoveAI(s);
            Log.Info("-------------------->>>> Inside Helper android End" + s);
        }
    }
}
