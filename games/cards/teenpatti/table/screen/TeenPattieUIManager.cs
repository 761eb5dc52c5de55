namespace TeenPattie;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TeenPatti;

/// <summary>
/// The table's screen: it shows what the table knows and hands the player's clicks to it. This part holds the titles,
/// the pot and the strength meter; the others the seats, the betting, the side show, the bots, the chips and the dialogs.
/// </summary>
public sealed partial class TeenPattieUIManager : Component
{
    public const string MY_TAG_NAME = "teenpattie_ui_manager";

    // ---- set by the scene

    public IReadOnlyList<TableSeat> Seats { get; set; } = [];
    public PotView Pot { get; set; } = null!;
    public StrengthMeter StrengthMeter { get; set; } = null!;
    public Caption DealerTitle { get; set; } = null!;
    public ShuffledPack Shuffle { get; set; } = null!;
    public Button _mShowCard { get; set; } = null!;
    public Node _mBidHolder { get; set; } = null!;
    public Particles Effects { get; set; } = null!;

    TeenPattieGame teenPattieGame = null!;
    TeenPattieCallSystem teenPattieCallSystem = null!;
    TeenPattieRound teenPattieRound = null!;
    TeenPattieBidSystem bidPanel = null!;

    Table Table => teenPattieGame.Table;

    public List<TeenPattiePlayer> playerList { get; private set; } = [];

    protected override void Awake()
    {
        teenPattieGame = this.FindTagged<TeenPattieGame>(TeenPattieGame.MY_TAG_NAME);
        teenPattieCallSystem = this.FindNamed<TeenPattieCallSystem>("CallSystem");
        teenPattieRound = this.FindNamed<TeenPattieRound>("Round");
        bidPanel = this.FindNamed<TeenPattieBidSystem>("BidUI");
        Table.Human.ChipsChanged = StoreChips;
    }

    protected override void Start()
    {
        EnableNameHolder();
        DisableAllAIPLayerBidText();
        AddListeners();
        ShowChips(TotalCoin);   // the greeting comes before the first boot
        ZoloKit.AdsSystem.AdManager.Instance?.LoadRewardedAd();
    }

    public void RegisterPlayers(List<TeenPattiePlayer> players) => playerList = players;

    /// <summary>One of the sounds that all card tables share.</summary>
    internal static void Play(Func<CommonCardGameAudioClipDB, CustomAudioClip> sound)
    {
        if (CommonCardGameAudioClipDB.instance is { } sounds) AudioManager.instance?.PlayAudioClip(sound(sounds));
    }

    // ---- what the dealer says

    static string NameOf(int seat) => ProfileLoader.instance?.GetNameByIndex(seat) ?? "";

    /// <summary>Without a text it tells the seat's last move; seat -1 speaks for the table.</summary>
    public void ShowDealerTitleOnUI(int seat, string text = "") => DealerTitle.Say(TitleOf(seat, text), 3.5);

    string TitleOf(int seat, string text)
    {
        if (seat < 0) return text;
        string name = seat == 0 ? "YOU" : NameOf(seat);
        if (text.Length > 0) return $"{name} {text}";
        var player = playerList[seat];
        if (player.IsPacked) return name + (seat == 0 ? " are Packed" : " is Packed");
        string bet = (player.IsBlind, player.IsDouble) switch
        {
            (true, true) => " bet a Blind Double of ",
            (true, false) => " bet a Blind of ",
            (false, true) => " bet a Chaal Double of ",
            _ => " bet a Chaal of ",
        };
        return name + bet + player.Call.ToString("N0", CultureInfo.InvariantCulture);
    }

    public void ShowAIPlayerMessage(int seat, string text) => Seats[seat].Message.Say($"{(seat == 0 ? "You" : NameOf(seat))} {text}", 3);

    // ---- the pot

    /// <summary>Shows the pot once the chips have reached it.</summary>
    public void UpdateBoardAmount(int amount, float delay = 0) => After(delay > 0 ? delay : 1.1, () => SetBoardAmount(amount));

    public void SetBoardAmount(int amount) => Pot.Amount.Show(amount, 0.3);

    // ---- the strength of the player's hand

    public void ShowCardStrength() => StrengthMeter.Show(teenPattieGame.GetCardStrength(0) / 100);

    public void DisabaleCardStrength() => StrengthMeter.Active = false;

    public void EnableSeeCardBtn(bool state) => _mShowCard.Active = state;
}
