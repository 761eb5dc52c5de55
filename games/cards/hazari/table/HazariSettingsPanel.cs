namespace Hazari;

using Zolo.Arrange;
using Zolo.Look;
using ZoloKit.Utility;

public sealed class HazariSettingsData : ArrangeSettingsData
{
    public const string CLASS_NAME = "HazariSettingsData";
}

/// <summary>The two buttons that lay the player's hand out in another way. The one of the view on the table rests.</summary>
public sealed class HazariSettingsPanel() : ArrangeSettingsPanel<HazariSettingsData>(HazariSettingsData.CLASS_NAME)
{
    public required PushButton m_RoundSettingBtn { get; init; }
    public required PushButton m_DivisionSettingBtn { get; init; }
    public required HazariUiManager Table { get; init; }

    protected override void Start()
    {
        m_DivisionSettingBtn.Clicked = () => Choose(CardViewOptions.SPLIT, "View option changed to Split!");
        m_RoundSettingBtn.Clicked = () => Choose(CardViewOptions.ROUND, "View option changed to Round!");
        Table.ViewChanged = UpdateUI;
        UpdateUI();
    }

    void Choose(CardViewOptions view, string message)
    {
        Store(view);
        Table.ChangeView(view);
        ToastNotification.Instance?.Show(message, true);
    }

    /// <summary>A new deal lies apart again, whatever was chosen.</summary>
    void UpdateUI()
    {
        bool isRound = Table.GetCurrentView == CardViewOptions.ROUND;
        m_DivisionSettingBtn.Enabled = isRound;
        m_RoundSettingBtn.Enabled = !isRound;
    }

    public override void LoadSettingsPanel()
    {
        base.LoadSettingsPanel();
        UpdateUI();
    }
}
