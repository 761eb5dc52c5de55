namespace Zolo.BlackJack;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's buttons, always in the same places, and what the table says.</summary>
public sealed class BlackJackUIManager : TableDialogs
{
    readonly PushButton m_standButton, m_hitButton, m_dealButton;
    readonly Node m_betPanelObject = new("Bet panel");
    readonly Node[] extras;
    readonly Label m_betText = new("50", 52, 800, Palette.Gold);

    public BlackJackUIManager(Stage stage)
    {
        m_standButton = stage.Add(new PushButton("Stand", Palette.Amethyst, () => Pressed?.Invoke(Moves.Stand), null, 326, 110) { FontSize = 42 }).At(191, 1189).Wide(1150, 440, 196, 116);
        m_hitButton = stage.Add(new PushButton("Hit", Palette.Marigold, () => Pressed?.Invoke(Moves.Hit), null, 326, 110) { FontSize = 42 }).At(529, 1189).Wide(1150, 576, 196, 116);
        m_dealButton = stage.Add(new PushButton("Deal", Palette.Marigold, () => Deal?.Invoke(), null, 664, 110) { FontSize = 42 }).At(360, 1189).Wide(1150, 576, 196, 116);
        extras = [AddExtra(stage, "Insurance", "lock", new(132, 700), new(352, 400), Moves.Insure), AddExtra(stage, "Split", "swap", new(132, 850), new(352, 540), Moves.Split), AddExtra(stage, "Double", "plus", new(588, 775), new(928, 470), Moves.Double)];

        stage.Add(m_betPanelObject).Sized(480, 260).At(360, 770).Wide(640, 480);
        m_betPanelObject.Add(new Image("blackjack/bet-circle-lit")).Sized(240, 240).At(240, 130);
        m_betPanelObject.Add(new Label("Bet", 22, 600, Palette.Ivory)).At(240, 92);
        m_betPanelObject.Add(m_betText).At(240, 136);
        m_betPanelObject.Add(new RoundButton("minus", () => Change?.Invoke(-1), 84)).At(48, 130);
        m_betPanelObject.Add(new RoundButton("plus", () => Change?.Invoke(1), 84)).At(432, 130);
        Message = stage.Add(new Caption("Message", 600, 26)).At(360, 521).Wide(640, 276);
        ActiveInactiveBetPanel(false);
        ShowMoves(Moves.None);
    }

    public Caption Message { get; }
    public required QuestionWindow Refill { get; init; }

    public Action<Moves>? Pressed { get; set; }
    public Action? Deal { get; set; }
    /// <summary>The bet goes a step up or down.</summary>
    public Action<int>? Change { get; set; }

    Node AddExtra(Stage stage, string word, string sign, System.Numerics.Vector2 place, System.Numerics.Vector2 wide, Moves move)
    {
        var holder = stage.Add(new Node(word + " button")).Sized(110, 150).At(place + new System.Numerics.Vector2(0, 29)).Wide(wide + new System.Numerics.Vector2(0, 29));
        holder.Add(new RoundButton(sign, () => Pressed?.Invoke(move), 92, name: word)).At(55, 46);
        holder.Add(new Label(word, 22, 700)).At(55, 114);
        return holder;
    }

    public void ShowMoves(Moves open)
    {
        m_standButton.Active = open.HasFlag(Moves.Stand);
        m_hitButton.Active = open.HasFlag(Moves.Hit);
        Moves[] moves = [Moves.Insure, Moves.Split, Moves.Double];
        for (int i = 0; i < extras.Length; i++)
        {
            bool isOpen = open.HasFlag(moves[i]);
            if (isOpen && !extras[i].Active) extras[i].PopIn();
            extras[i].Active = isOpen;
        }
    }

    public void ActiveInactiveBetPanel(bool active) => m_betPanelObject.Active = m_dealButton.Active = active;

    public void SetBetText(int bet) => m_betText.Text = bet.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>Says something until the next thing is said.</summary>
    public void SetNotificatonText(string text) => Message.Say(text, 60);
}
