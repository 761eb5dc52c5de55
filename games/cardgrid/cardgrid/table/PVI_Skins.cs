namespace PavrikImproved;

/// <summary>Which back lies on the cards: in the hub the standard one, else what the player has chosen in the store.</summary>
public static class PVI_Skins
{
    public static void ChooseBack(PVI_CardData card)
    {
        var store = PVI_GameManager.ZoloMode ? null : PVI_Store.instance;
        card.CardVisual.UpdateBackImage(store?.SelectedCardSkin, store?.SelectedCardSkinValue is null or 0 ? CardVisualBackState_Ext.DEFAULT : CardVisualBackState_Ext.SIMPLE);
    }
}
