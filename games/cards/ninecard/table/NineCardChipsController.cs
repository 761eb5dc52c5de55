namespace NineCardGame;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.UI;

public static class NineCardConstants
{
    public const string NINE_CARD_PLAYER_COIN_SAVE_KEY = "ninecard_coin_last_saved_player", NINE_CARD_TABLE_COIN_SAVE_KEY = "ninecard_coin_last_saved_table";
}

/// <summary>The pot: a chip from every seat at each deal. It goes to the winner, and stays where it is after a draw.</summary>
public sealed class NineCardChipsController : Component, IMatchInPlay
{
    const int startingChips = 300, m_PerRoundChipDistribution = 5;
    const double m_ChipTravelAnimDuration = 0.4;
    const float chipSize = 56;

    List<Vector2> mPlayerPosList => Screen.GetPlayerPosListInUI();

    /// <summary>The player's chips; every visit begins with the same.</summary>
    public int m_PlayerChipCount { get; set; } = startingChips;

    /// <summary>The pot.</summary>
    public int m_LastGameChipCount { get; private set; }

    public bool IsMatchRunning => true;
    public string? Loss => m_PlayerChipCount > startingChips ? "The chips you won will be lost." : null;

    public static NineCardChipsController? instance => World.Published<NineCardChipsController>();

    public required NineCardUiManager Screen { get; init; }
    /// <summary>Where the chips lie.</summary>
    public required Node m_ChipsFinalDestination { get; init; }
    public required Figure m_ChipText { get; init; }
    public required Figure m_PlayerChipText { get; init; }

    public override int Order => -40;   // the first deal begins with the match

    protected override void Awake() => Publish();

    protected override void Start()
    {
        Screen.OnWin += ShowWinnerOfCurrentGame;
        UpdateChipText();
        UpdatePlayerChipCountText();
    }

    /// <summary>One chip after another flies into the pot.</summary>
    public void BringChipsToTable(Action callback) => Run(Steps(callback));

    IEnumerator<Wait> Steps(Action callback)
    {
        for (int seat = 0; seat < mPlayerPosList.Count; seat++)
        {
            var chip = m_ChipsFinalDestination.Add(new Image("ninecard/chip-5", "Chip").Sized(chipSize, chipSize));
            chip.CanvasPosition = mPlayerPosList[seat];
            chip.MoveTo(PlaceOf(m_ChipsFinalDestination.Children.Count - 1), m_ChipTravelAnimDuration).Ease(Ease.OutCubic);
            AudioManager.instance?.PlayAudioClip("chip", 1);
            yield return Wait.Seconds(m_ChipTravelAnimDuration);
            m_LastGameChipCount += m_PerRoundChipDistribution;
            UpdateChipText();
            if (seat == 0) PayStake();
        }
        m_ChipText.Punch(0.1f, 0.4, 1);
        callback();
    }

    /// <summary>The player never runs out: whoever has nothing left gets new chips.</summary>
    void PayStake()
    {
        m_PlayerChipCount -= m_PerRoundChipDistribution;
        if (m_PlayerChipCount <= 0) m_PlayerChipCount = startingChips;
        UpdatePlayerChipCountText();
    }

    /// <summary>Three stacks side by side, one for each seat; they grow with every draw.</summary>
    Vector2 PlaceOf(int chip) => m_ChipsFinalDestination.Size / 2 + new Vector2((chip % 3 - 1) * (chipSize + 6), -chip / 3 * 8);

    public void ShowWinnerOfCurrentGame(int winner, Action callback)
    {
        if (winner == 0)
        {
            m_PlayerChipCount += m_LastGameChipCount;
            UpdatePlayerChipCountText();
        }
        m_LastGameChipCount = 0;
        UpdateChipText();
        AudioManager.instance?.PlayAudioClip("chips", 1);
        foreach (var chip in m_ChipsFinalDestination.Children)
            chip.MoveOnCanvas(mPlayerPosList[winner], m_ChipTravelAnimDuration).Ease(Ease.InOutQuad).Then(chip.Destroy);
    }

    void UpdateChipText()
    {
        m_ChipText.Show(m_LastGameChipCount, 0.2);
        SaveChipCount();
    }

    void UpdatePlayerChipCountText()
    {
        m_PlayerChipText.Show(m_PlayerChipCount, 0.3);
        SaveChipCount();
    }

    void SaveChipCount()
    {
        Preferences.SetInt(NineCardConstants.NINE_CARD_PLAYER_COIN_SAVE_KEY, m_PlayerChipCount);
        Preferences.SetInt(NineCardConstants.NINE_CARD_TABLE_COIN_SAVE_KEY, m_LastGameChipCount);
    }
}
