namespace PavrikImproved;

/// <summary>Which back lies on the cards.</summary>
public static class PVI_Skins
{
    public static void ChooseBack(PVI_CardData card) => card.CardVisual.UpdateBackImage(null, CardVisualBackState_Ext.DEFAULT);
}
