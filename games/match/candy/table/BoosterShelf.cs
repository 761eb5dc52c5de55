namespace CandyMatch;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The four boosters below the board: how they are opened, paid for, used and refilled.</summary>
public sealed class BoosterShelf : Node
{
    const int refill = 3;

    readonly GameManager flow;
    readonly CandyMatchData save;
    readonly Node buttons = new Node("Buttons").Fill();
    readonly BoosterButton[] m_BoosterButtons;
    readonly Plate BoosterBackground = new() { Radius = 40 };
    readonly Image pendingPicture;
    readonly Label m_BoosterText = new("", 28, 700, Palette.Ivory);
    readonly Dialog m_BoosterShopMenu;
    readonly Image m_BoosterShopImage;
    readonly Label m_BoosterShopText;
    readonly RoundButton putBack;
    readonly OpenWindow window = new();
    BoosterButton? wanted, pending;

    public BoosterShelf(GameManager flow, CandyMatchData save, Node dialogs) : base("Boosters")
    {
        (this.flow, this.save) = (flow, save);
        Size = new(664, 170);
        Add(buttons);
        m_BoosterButtons = [.. Booster.All.Select(Make)];
        Add(BoosterBackground).Sized(620, 96).At(332, 62).Wide(221, 150, 480, 130).Hidden();
        pendingPicture = BoosterBackground.Add(new Image()).Sized(70, 70).At(58, 48).Wide(66, 65, 84, 84);
        m_BoosterText.Wraps = true;
        BoosterBackground.Add(m_BoosterText).Sized(340, 80).At(318, 48).Wide(258, 65, 276, 110);
        putBack = BoosterBackground.Add(new RoundButton("close", PutBack, size: 60, name: "Put back")).At(572, 46).Wide(434, 63);
        BoosterBackground.Tapped = _ => PutBack();
        BoosterBackground.Attach(window);

        m_BoosterShopMenu = dialogs.Add(new Dialog("Booster", 480));
        m_BoosterShopImage = m_BoosterShopMenu.Window.Add(new Image()).Sized(130, 130).At(Dialog.Half, 178);
        m_BoosterShopText = m_BoosterShopMenu.Window.Add(Texts.BodyOnPaper("")).At(Dialog.Half, 278);
        m_BoosterShopMenu.Window.Add(PushButton.Primary("Watch", SetExtraBooster, "film")).At(Dialog.Half, 374);
        m_BoosterShopMenu.Closed = () =>
        {
            CandyMatchAudioManager.Play(Clip.CLOSE_POPUP);
            flow.GamePlayPause(false);
        };
        BoosterButtonUnlock();
        World.Current.Quitting += GiveBack;
    }

    BoosterButton Make(Booster booster, int place)
    {
        var button = buttons.Add(new BoosterButton(booster)).At(332 + 148 * (place - 1.5f), 52).Wide(111 + 220 * (place % 2), 52 + 158 * (place / 2));
        button.Clicked = () => Choose(button, booster);
        return button;
    }

    /// <summary>Opens what the player's progress allows.</summary>
    void BoosterButtonUnlock()
    {
        foreach (var (button, booster) in m_BoosterButtons.Zip(Booster.All))
        {
            button.BoosterAmount = save.GetData($"{booster.Type}", refill);
            button.ButtonUnlock(flow.LastUnlockLevel >= booster.OpensAt);
        }
    }

    public void BoosterButtonActive(bool isActive)
    {
        foreach (var button in m_BoosterButtons) button.BoosterButtonActive(isActive);
    }

    void Choose(BoosterButton button, Booster booster)
    {
        if (flow.Board.GameState != GameStateType.MOVE || flow.Board.IsBusy) return;
        if (button.BoosterAmount > 0) SetBooster(button, booster);
        else Offer(button, booster);
    }

    /// <summary>The booster waits for its candy, or for the next swap. It is paid for now.</summary>
    void SetBooster(BoosterButton button, Booster booster)
    {
        BoosterButtonActive(false);
        if (booster.Type == BoosterButtonType.SWITCH) flow.IsDecreaseMove = false;
        else flow.Board.TBooster = booster.OnBoard;
        pending = button;
        button.DecreaseAmount();
        KeepAmount(button);

        (pendingPicture.Art, m_BoosterText.Text) = (Sweets.Get(booster.Art), booster.Message);
        (BoosterBackground.Active, buttons.Active) = (true, false);
        BoosterBackground.PopIn(0.2);
        BoardMoved();
    }

    /// <summary>The booster was used: the shelf shows its buttons again.</summary>
    public void Used()
    {
        pending = null;
        BoosterBackground.Active = false;
        buttons.Active = true;
    }

    /// <summary>A booster that still waits comes back onto the shelf, and costs nothing.</summary>
    public void PutBack()
    {
        if (!IsWaiting) return;
        (flow.Board.TBooster, flow.IsDecreaseMove) = (BoosterType.NONE, true);
        pending!.BoosterAmount++;
        pending.ButtonUnlock(true);
        KeepAmount(pending);
        Used();
        BoosterButtonActive(true);
    }

    /// <summary>While a booster works it can't be put back, and Escape does what it does without one.</summary>
    public void BoardMoved()
    {
        putBack.Active = IsWaiting;
        window.Back = IsWaiting ? PutBack : null;
    }

    bool IsWaiting => pending is not null && flow.Board is { GameState: GameStateType.MOVE, IsBusy: false };

    /// <summary>The lobby is one step away, in the settings, and so is the end of the program.</summary>
    void GiveBack()
    {
        if (IsWaiting) save.SetData($"{pending!.Type}", pending.BoosterAmount + 1);
    }

    protected override void OnDestroyed()
    {
        World.Current.Quitting -= GiveBack;
        GiveBack();
    }

    void KeepAmount(BoosterButton button) => save.SetData($"{button.Type}", button.BoosterAmount);

    void Offer(BoosterButton button, Booster booster)
    {
        wanted = button;
        flow.GamePlayPause(true);
        m_BoosterShopImage.Art = Sweets.Get(booster.Art);
        m_BoosterShopText.Text = $"add +3 extra {booster.Name} to continue";
        m_BoosterShopMenu.Open();
    }

    void SetExtraBooster()
    {
        if (wanted is not { } button || !m_BoosterShopMenu.IsOpen) return;
        Films.Earn(() =>
        {
            button.BoosterAmount = refill;
            button.IsShopActive = false;
            save.SetData($"{button.Type}", refill);
            m_BoosterShopMenu.Close();
        });
    }

    /// <summary>Pays for three boosters, or five moves.</summary>
    public static FilmReward Films { get; } =
        new("Sorry, ad not available now. Try Later!", IsGenerous: false) { Broken = "To continue, please watch full ad." };
}
