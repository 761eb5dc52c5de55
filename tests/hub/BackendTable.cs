namespace Zolo.Tests;

using TrovServer;
using Zolo.Engine;
using Zolo.Showcase;

/// <summary>A hub with a game backend on this machine, for tests to play with.</summary>
public abstract class BackendTable : IDisposable
{
    private protected readonly LocalBackend server = new();
    private protected readonly List<string> log = [], updates = [];
    private protected readonly DummyHub hub;

    protected BackendTable()
    {
        Log.Written += Hear;
        hub = new(online: new() { BackendURL = server.Address, RequestSeconds = 30 });
        hub.Settle();
        TrovServerManager.OnPlayerUpdate += (what, player) => updates.Add($"{what} {player?.name}".Trim());
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        server.Dispose();
    }

    void Hear(LogLevel level, string text) { lock (log) log.Add(text); }

    /// <summary>Lets the program run until an answer from the network has come.</summary>
    private protected T? Wait<T>(Action<Action<T?>> ask)
    {
        T? answer = default;
        bool done = false;
        ask(given => (answer, done) = (given, true));
        Until(() => done);
        return answer;
    }

    private protected void Until(Func<bool> done)
    {
        for (var end = DateTime.UtcNow.AddSeconds(60); !done(); Thread.Sleep(2))
        {
            Assert.True(DateTime.UtcNow < end, "No answer came.");
            hub.World.Step(0.002);
        }
    }

    private protected void SignIn() => Wait<Player>(static answer => TrovServerManager.StartAuthentication(true, answer));
}
