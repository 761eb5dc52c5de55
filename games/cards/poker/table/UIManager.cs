namespace PokerCardGame;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's buttons, what the table says, and the windows over it.</summary>
public sealed class UIManager : TableDialogs
{
    readonly PushButton m_foldButton, m_checkButton, m_callButton, m_raiseButton, m_allInButton;
    readonly Label price;

    public UIManager(Stage stage)
    {
        m_foldButton = stage.Add(new PushButton("Fold", Palette.Ruby, () => Chosen?.Invoke(PlayerActions.FOLD, 0), null, 150, 76)).At(107, 666);
        m_checkButton = stage.Add(new PushButton("Check", Palette.Green, () => Chosen?.Invoke(PlayerActions.CHECK, 0), null, 222, 76)).At(305, 666);
        m_callButton = stage.Add(new PushButton("Call", Palette.Amethyst, () => Chosen?.Invoke(PlayerActions.CALL, 0), null, 222, 76)).At(305, 666);
        price = m_callButton.Add(new Label("", 32, 800, Palette.Gold));
        m_raiseButton = stage.Add(new PushButton("Raise", Palette.Marigold, Raise, null, 232, 76)).At(1132, 666);
        m_allInButton = stage.Add(new PushButton("All in", Palette.Marigold, () => Chosen?.Invoke(PlayerActions.ALLIN, 0), null, 232, 76)).At(1132, 666);
        m_raisePanel = stage.Add(new RaisePanel { Changed = () => m_raiseButton.Text = "Raise " + Text(m_raisePanel!.Value) }).At(1048, 518);
        Notification = stage.Add(new Caption("Notification", 620, 24)).At(640, 46);
        HideAllButton();
    }

    public RaisePanel m_raisePanel { get; }
    public Caption Notification { get; }
    public required QuestionWindow m_getMoreChipsPanel { get; init; }

    /// <summary>What the player has chosen, with the amount of a raise.</summary>
    public Action<PlayerActions, int>? Chosen { get; set; }

    /// <summary>The limits of a raise, and the pot.</summary>
    public Func<(int Least, int Most, int Pot)>? Limits { get; set; }

    static string Text(int number) => number.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>The first press opens the panel, the second one raises.</summary>
    void Raise()
    {
        if (m_raisePanel.Active) Chosen?.Invoke(PlayerActions.RAISE, m_raisePanel.Value);
        else if (Limits?.Invoke() is { } limits) m_raisePanel.Open(limits.Least, limits.Most, limits.Pot);
    }

    public void ShowActions(PokerOptions options, int call)
    {
        HideAllButton();
        m_foldButton.Active = options.Actions.Contains(PlayerActions.FOLD);
        m_checkButton.Active = options.Actions.Contains(PlayerActions.CHECK);
        m_callButton.Active = options.Actions.Contains(PlayerActions.CALL);
        m_raiseButton.Active = options.Actions.Contains(PlayerActions.RAISE);
        m_allInButton.Active = options.Actions.Contains(PlayerActions.ALLIN);
        m_callButton.Text = "Call " + Text(call);
        m_raiseButton.Text = "Raise";
        m_allInButton.X = options.Actions.Length == 2 ? 305 : 1132;   // alone it stands where a call would
    }

    public void HideAllButton()
    {
        foreach (var part in (Node[])[m_foldButton, m_checkButton, m_callButton, m_raiseButton, m_allInButton, m_raisePanel]) part.Active = false;
    }

    /// <summary>The bar stays until something else is said.</summary>
    public void SetNotificationText(string text) => Notification.Say(text, 60);
}
