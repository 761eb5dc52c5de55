namespace ZOLO_BlackJack;

using System.Globalization;
using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's buttons, always in the same places, and what the table says.</summary>
public sealed class BlackJackUIManager : TableDialogs
{
    readonly PushButton m_standButton, m_hitButton, m_dealButton;
    readonly Node m_betPanelObject = new("Bet panel");
    readonly (Moves Move, Node Button)[] extras;
    readonly Label m_betText = new("50", 52, 800, Palette.Gold);

    public BlackJackUIManager(Stage stage)
    {
        m_standButton = AddLarge(stage, "Stand", Palette.Amethyst, () => Pressed?.Invoke(Moves.Stand)).Sized(326, 110).At(191, 1189).Wide(1158, 428, 200, 116);
        m_hitButton = AddLarge(stage, "Hit", Palette.Marigold, () => Pressed?.Invoke(Moves.Hit)).Sized(326, 110).At(529, 1189).Wide(1158, 566, 200, 116);
        m_dealButton = AddLarge(stage, "Deal", Palette.Marigold, () => Deal?.Invoke()).Sized(664, 110).At(360, 1189).Wide(1158, 566, 200, 116);
        extras =
        [
            (Moves.Insure, AddExtra(stage, "Insurance", "lock", new(132, 729), new(336, 410))),
            (Moves.Split, AddExtra(stage, "Split", "swap", new(132, 879), new(336, 556))),
            (Moves.Double, AddExtra(stage, "Double", "plus", new(588, 804), new(944, 484))),
        ];

        stage.Add(m_betPanelObject).Sized(480, 260).At(360, 770).Wide(640, 476);
        m_betPanelObject.Add(new Image("blackjack/bet-circle-lit")).Sized(240, 240).At(240, 130);
        m_betPanelObject.Add(new Label("Bet", 22, 600, Palette.Ivory)).At(240, 92);
        m_betPanelObject.Add(m_betText).At(240, 136);
        m_betPanelObject.Add(OnCloth("The dealer draws to beat you, or to tie\nat 18 or more; after a split, only to 18.", 24)).At(240, -32).Wide(240, -12);
        m_betPanelObject.Add(OnCloth("Closest to 21 wins,\nabove it you lose.", 28)).At(240, -296).Wide(350, -216);
        Less = m_betPanelObject.Add(new RoundButton("minus", () => Change?.Invoke(-1), 84)).At(48, 130);
        More = m_betPanelObject.Add(new RoundButton("plus", () => Change?.Invoke(1), 84)).At(432, 130);
        foreach (var button in new[] { Less, More }) button.Attach(new RepeatsWhileHeld());
        Message = stage.Add(new Caption("Message", 620, 24)).At(360, 521).Wide(640, 266);
        ActiveInactiveBetPanel(false);
        ShowMoves(Moves.None);
    }

    public Caption Message { get; }
    public Button Less { get; }
    public Button More { get; }
    public required QuestionWindow Refill { get; init; }

    public Action<Moves>? Pressed { get; set; }
    public Action? Deal { get; set; }
    /// <summary>The bet goes a step up or down.</summary>
    public Action<int>? Change { get; set; }

    static Label OnCloth(string words, float size) => new(words, size, 700) { Outline = (Palette.Of(0x0B4D33), 2) };

    static PushButton AddLarge(Stage stage, string word, Tone tone, Action pressed) => stage.Add(new PushButton(word, tone, pressed) { FontSize = 42 });

    /// <summary>Lies on the free cloth beside two cards.</summary>
    Node AddExtra(Stage stage, string word, string sign, Vector2 place, Vector2 wide)
    {
        var holder = stage.Add(new Node(word + " button")).Sized(110, 150).At(place).Wide(wide);
        var button = holder.Add(new RoundButton(sign,
            () => Pressed?.Invoke(Enum.Parse<Moves>(word == "Insurance" ? nameof(Moves.Insure) : word)), 92, name: word)).At(55, 46);
        holder.Add(new Label(word, 22, 700)).At(55, 114);
        holder.Tapped = _ => button.Click();   // the word is as good as the sign
        return holder;
    }

    public void ShowMoves(Moves open)
    {
        m_standButton.Active = open.HasFlag(Moves.Stand);
        m_hitButton.Active = open.HasFlag(Moves.Hit);
        foreach (var (move, button) in extras)
        {
            bool isOpen = open.HasFlag(move);
            if (isOpen && !button.Active) button.PopIn();
            button.Active = isOpen;
        }
    }

    /// <summary>Who hesitates over the bet is shown the way on.</summary>
    public void ActiveInactiveBetPanel(bool active)
    {
        m_betPanelObject.Active = m_dealButton.Active = active;
        m_dealButton.StopMotion();
        m_dealButton.Scale = Vector2.One;
        if (active) m_dealButton.ScaleTo(1.07f, 0.5).Ease(Ease.InOutSine).After(3).Repeat(-1, Loop.ThereAndBack);
    }

    public void SetBetText(int bet)
    {
        m_betText.Text = bet.ToString("N0", CultureInfo.InvariantCulture);
        m_betText.Scale = new(Math.Min(1, 100 / m_betText.Width));   // between the suits of the ring
    }

    /// <summary>Says something until the next thing is said.</summary>
    public void SetNotificatonText(string text) => Message.Say(text, 60);
}

/// <summary>A button that goes on pressing itself for as long as it is held, faster and faster.</summary>
sealed class RepeatsWhileHeld : Component
{
    const double slow = 0.12, fast = 0.03;

    protected override void Awake()
    {
        var button = (Button)Node;
        button.LongPressed = _ => Run(Repeat(button));
    }

    static IEnumerator<Wait> Repeat(Button button)
    {
        for (double pause = slow; button is { IsHeld: true, IsActive: true }; pause = Math.Max(fast, pause * 0.94))
        {
            button.Click();
            yield return Wait.Seconds(pause);
        }
    }
}
