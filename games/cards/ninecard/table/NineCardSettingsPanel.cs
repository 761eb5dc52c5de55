namespace NineCardGame;

using Zolo.Arrange;

public sealed class NineCardSettingsData : ArrangeSettingsData
{
    public const string CLASS_NAME = "NineCardSettingsData";
}

/// <summary>Offers no choice: the hand always lies apart.</summary>
public sealed class NineCardSettingsPanel() : ArrangeSettingsPanel<NineCardSettingsData>(NineCardSettingsData.CLASS_NAME);
