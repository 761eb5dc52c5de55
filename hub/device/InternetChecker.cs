using System.Net.NetworkInformation;
using Zolo.Engine;

/// <summary>Asks once a second whether there is a network, and tells when that changes.</summary>
public sealed class InternetChecker : Component
{
    sealed class State { public bool Available = true; public Action<bool>? Changed; }

    static State Now => World.Own<State>();

    public static event Action<bool>? OnInternetAvailable { add => Now.Changed += value; remove => Now.Changed -= value; }

    public static bool InternetAvailable => Now.Available;

    public bool IsInternetAvailable
    {
        get => Now.Available;
        set
        {
            if (value == Now.Available) return;
            Now.Available = value;
            Log.Info(value ? "Available INTERNET >>>>>>> !!!!!" : "NO INTERNET >>>>>>> !!!!!");
            Now.Changed?.Invoke(value);
        }
    }

    /// <summary>The system's own answer; tests put theirs here.</summary>
    public Func<bool> IsNativeInternetAvailable { get; init; } = NetworkInterface.GetIsNetworkAvailable;

    protected override void Start() => Run(Check());

    IEnumerator<Wait> Check()
    {
        while (true)
        {
            bool available = false;
            yield return Wait.Aside(() => available = IsNativeInternetAvailable());
            IsInternetAvailable = available;
            yield return Wait.RealSeconds(1);
        }
    }
}
