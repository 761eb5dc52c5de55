namespace Zolo.Arrange;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>The way in which the player likes the hand to lie, as it is stored: a <see cref="CardViewOptions"/>.</summary>
public abstract class ArrangeSettingsData
{
    public int currentCardSetting = -1;
}

/// <summary>Keeps the stored view of a game, and opens the panel of its settings where it has one.</summary>
public abstract class ArrangeSettingsPanel<TData>(string key) : Component where TData : ArrangeSettingsData, new()
{
    public BasicSettingsPanel? m_basicSettingsPanel { get; init; }

    protected TData Data { get; private set; } = null!;

    protected override void Awake()
    {
        if (PlayerSettings.Load<TData>(key) is { } stored) Data = stored;
        else Store(CardViewOptions.SPLIT);
    }

    protected void Store(CardViewOptions view)
    {
        Data ??= new();
        Data.currentCardSetting = (int)view;
        PlayerSettings.Keep(key, Data);
    }

    public virtual void LoadSettingsPanel() => m_basicSettingsPanel?.LoadSettingsPanel();
    public virtual void HideSettingsPanel() => m_basicSettingsPanel?.HideSettingsPanel();
}
