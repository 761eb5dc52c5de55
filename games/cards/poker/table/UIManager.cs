namespace PokerCardGame;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The player's buttons, what the table says, and the windows over it.</summary>
public sealed class UIManager : TableDialogs
{
    /// <summary>The middle of a button, in an upright window and in a wide one.</summary>
    static readonly (float Tall, float Wide) left = (301, 305), right = (576, 1132);

    readonly PokerTable table;
    readonly PushButton m_foldButton, m_checkButton, m_callButton, m_raiseButton, m_allInButton;

    public UIManager(Stage stage, PokerTable table)
    {
        this.table = table;
        m_foldButton = AddButton("Fold", Palette.Ruby, (103, 107), 150, () => Player.PlayerFold());
        m_checkButton = AddButton("Check", Palette.Green, left, 222, () => Player.PlayerCheck());
        m_callButton = AddButton("Call", Palette.Amethyst, left, 222, () => Player.PlayerCall());
        m_raiseButton = AddButton("Raise", Palette.Marigold, right, 232, RaiseHand);
        m_allInButton = AddButton("All in", Palette.Marigold, right, 232, () => Player.PlayerAllIn());
        Notification = stage.Add(new Caption("Notification", 436, 24)).At(360, 1100).Wide(640, 46);   // so narrow that no winner's sign lies under it
        m_raisePanel = stage.Add(new RaisePanel { Changed = () => m_raiseButton.Text = "Raise " + PokerTableView.Text(m_raisePanel!.Value),
            Closed = () => m_raiseButton.Text = "Raise" }).At(360, 1107).Wide(1048, 518, 400, 196);
        m_raisePanel.Get<OpenWindow>()!.Main = m_raiseButton;
        HideAllButton();

        PushButton AddButton(string text, Tone tone, (float, float) x, float width, Action pressed) =>
            Stand(stage.Add(new PushButton(text, tone, pressed, null, width, 76)), x);
    }

    static PushButton Stand(PushButton button, (float Tall, float Wide) x) => button.At(x.Tall, 1226).Wide(x.Wide, 666);

    /// <summary>Hears what the player presses.</summary>
    public PokerTurn Player { get; set; } = null!;

    public RaisePanel m_raisePanel { get; }
    public Caption Notification { get; }
    public required QuestionWindow m_getMoreChipsPanel { get; init; }

    /// <summary>The first press opens the panel, the second one raises; a double click only opens it.</summary>
    void RaiseHand()
    {
        int most = table.Round.GetMaxBetValue(0);
        if (m_raisePanel.IsSeen) Player.PlayerRaise(m_raisePanel.Value);
        else if (!m_raisePanel.Active) m_raisePanel.Open(Math.Min(PokerRound.GetMinBetValue(), most), most, table.Pot, table.Round.ToCall(0));
    }

    public void ShowActions(PokerOptions options, int call)
    {
        HideAllButton();
        m_foldButton.Active = options.Actions.Contains(PlayerActions.FOLD);
        m_checkButton.Active = options.Actions.Contains(PlayerActions.CHECK);
        m_callButton.Active = options.Actions.Contains(PlayerActions.CALL);
        m_raiseButton.Active = options.Actions.Contains(PlayerActions.RAISE);
        m_allInButton.Active = options.Actions.Contains(PlayerActions.ALLIN);
        m_raiseButton.Text = "Raise";   // the panel may have closed with an amount on it
        m_callButton.Text = $"Call <color=#FFE07A>{PokerTableView.Text(call)}</color>";
        Stand(m_allInButton, right);
        if (options.Actions.Length == 2) MoveAllInToLeft();
    }

    /// <summary>Without another bet beside it, it stands where a call would.</summary>
    void MoveAllInToLeft() => Stand(m_allInButton, left);

    public void HideAllButton()
    {
        foreach (var part in (Node[])[m_foldButton, m_checkButton, m_callButton, m_raiseButton, m_allInButton, m_raisePanel]) part.Active = false;
    }

    /// <summary>The bar stays until something else is said.</summary>
    public void SetNotificationText(string text) => Notification.Say(text, 60);
}
