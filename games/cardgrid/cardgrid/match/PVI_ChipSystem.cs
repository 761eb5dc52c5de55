namespace PavrikImproved;

using Zolo.Engine;

/// <summary>The player's chips. They are stored at every change.</summary>
public sealed class PVI_ChipSystem : Component
{
    public const int Price = 200, Prize = 400;

    const string key = "PavrikGold_Chips";
    const int first = 3000;

    int m_TotalChips;

    public static PVI_ChipSystem? instance => World.Published<PVI_ChipSystem>();

    /// <summary>Told the new balance.</summary>
    public event Action<int>? OnSyncUI;

    public int Chips
    {
        get => m_TotalChips = Preferences.GetInt(key, first);
        set
        {
            Store(value);
            Sync();
        }
    }

    /// <summary>Adds a prize. It is the player's at once, but the counters wait for <see cref="Sync"/>: its coins may still be on their way.</summary>
    public void Add(int chips) => Store((long)Chips + chips);

    /// <summary>Tells the counters.</summary>
    public void Sync() => OnSyncUI?.Invoke(Chips);

    void Store(long chips)
    {
        m_TotalChips = (int)Math.Clamp(chips, 0, int.MaxValue);
        Preferences.SetInt(key, m_TotalChips);
        Preferences.SaveAside();
    }

    protected override void Awake() => Publish();

    protected override void Start() => Chips = Chips;

    // ---- given

    /// <summary>The balance as it was last read or written.</summary>
    public int GetChip() => m_TotalChips;

    public void Init1K() => Chips = Price;
}
