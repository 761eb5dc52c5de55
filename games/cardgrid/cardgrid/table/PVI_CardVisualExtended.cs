namespace PavrikImproved;

using FENNIK_KIT;
using Zolo.CardLines;
using Zolo.Engine;

public enum CardVisualBackState_Ext { SIMPLE, DEFAULT }

/// <summary>A card whose back can be one that the player has chosen.</summary>
public sealed class PVI_CardVisualExtended : GridCard
{
    Picture? m_SimpleBGImage_Ext, m_BackImages_Ext;

    public CardVisualBackState_Ext CurrentBackSideState
    {
        get;
        set
        {
            m_BackImages_Ext ??= Back;
            field = value;
            if (value == CardVisualBackState_Ext.DEFAULT) Back = m_BackImages_Ext;
            else if (value == CardVisualBackState_Ext.SIMPLE) Back = m_SimpleBGImage_Ext;
        }
    } = CardVisualBackState_Ext.DEFAULT;

    /// <summary>Without a picture the card keeps the standard back.</summary>
    public void UpdateBackImage(Picture? cardBackSprite, CardVisualBackState_Ext cardBackConfig)
    {
        if (cardBackSprite is not null) m_SimpleBGImage_Ext = cardBackSprite;
        CurrentBackSideState = cardBackSprite is null ? CardVisualBackState_Ext.DEFAULT : cardBackConfig;
    }
}

/// <summary>What the player has chosen to play with.</summary>
public interface ISkins
{
    Picture SelectedBGSkin { get; }
    Picture SelectedCardSkin { get; }

    /// <summary>0 always means the standard back.</summary>
    int SelectedCardSkinValue { get; }
}

public sealed class PVI_CardBuilder : GridCardBuilder
{
    /// <summary>Where there is nothing to choose, as in the hub, the standard back lies on the cards.</summary>
    public ISkins? Skins { get; set; }

    protected override CardVisual MakeView() => new PVI_CardVisualExtended();

    public override void SetupCard(CardVisual view, ICard card)
    {
        base.SetupCard(view, card);
        var back = Skins?.SelectedCardSkinValue is null or 0 ? CardVisualBackState_Ext.DEFAULT : CardVisualBackState_Ext.SIMPLE;
        ((PVI_CardVisualExtended)view).UpdateBackImage(Skins?.SelectedCardSkin, back);
    }
}
