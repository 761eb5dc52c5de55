namespace ZoloKit.Analytics;

using Zolo.Engine;

/// <summary>The outside service that counts events and hands out messaging tokens.</summary>
public interface IAnalyticsService
{
    /// <summary>Answers on a later frame whether the service can run.</summary>
    void Check(Action<bool, string> answer);
    void SetUser(string id);
    void Send(string name, IReadOnlyList<(string Name, int Value)> parameters);
    event Action<string>? TokenReceived;
    event Action<string>? MessageReceived;
}

/// <summary>Stands in where there is no such service: it writes the events to the log.</summary>
public sealed class LoggedAnalytics : IAnalyticsService
{
    public event Action<string>? TokenReceived { add { } remove { } }
    public event Action<string>? MessageReceived { add { } remove { } }

    public void Check(Action<bool, string> answer) => World.Current.Post(() => answer(true, "available"));
    public void SetUser(string id) { }

    public void Send(string name, IReadOnlyList<(string Name, int Value)> parameters) =>
        Log.Info($"Event {name} {string.Join(", ", parameters.Select(parameter => $"{parameter.Name} = {parameter.Value}"))}");
}
