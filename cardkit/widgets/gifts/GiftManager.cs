using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.UI;

/// <summary>A thing to give to or throw at another seat, with the picture it ends as and the name under which it is reported.</summary>
public sealed record Gift(string Name, string EndsAs, string Report, string Sound)
{
    public Picture Art => Pictures.Get("table/gifts/" + Name);
    public Picture EndArt => Pictures.Get("table/gifts/" + EndsAs);

    /// <summary>The six gifts, in the order of the panel.</summary>
    public static IReadOnlyList<Gift> All { get; } =
    [
        new("tomato", "tomato-splash", "cry", "splash"),
        new("water-balloon", "water-balloon-splash", "poor", "splash"),
        new("mango", "mango-open", "average", "right"),
        new("cake", "cake-open", "happy", "right"),
        new("rose", "rose-open", "love", "toast"),
        new("fireworks", "fireworks-open", "q_emoji", "boom"),
    ];
}

/// <summary>
/// A panel of six gifts. The player taps a seat's gift button, then a gift: it flies to that seat, plays there, and leaves
/// a small badge. Bots send gifts the same way.
/// </summary>
public class GiftManager : Component
{
    const float flight = 0.4f, size = 84;

    readonly Button[] gifts = new Button[6];
    readonly Image[] arts = new Image[6];
    readonly Label[] prices = new Label[6];
    readonly Dictionary<int, Image> badges = [];
    Node panel = null!;
    bool isOpen;

    public static GiftManager? Instance => World.Published<GiftManager>();

    /// <summary>The seats' faces, in seat order; gifts fly from one to another.</summary>
    public IReadOnlyList<Node> avatars { get; init; } = [];

    /// <summary>The seat whose gift button was tapped last.</summary>
    public int AvatarIndex { get; set; }

    protected Node Panel => panel;

    protected override void Awake()
    {
        if (PublishOrLeave()) BuildPanel();
    }

    protected override void Start()
    {
        EnableGiftEmoji();
        AddListeners(static () => true);
    }

    protected void BuildPanel()
    {
        panel = Node.Add(new Plate { Radius = 36 }).Named("Gifts").Sized(6 * 100 + 32, 132).Anchored(0.5f, 1).At(0, 100);
        panel.Solid = true;
        panel.Active = false;
        panel.Attach(new OpenWindow { Back = FadeOutGiftPanel });
        for (int i = 0; i < 6; i++)
        {
            var button = gifts[i] = panel.Add(new Button(Gift.All[i].Name)).Sized(92, 120).At(66 + i * 100, 66);
            arts[i] = button.Add(new Image(Gift.All[i].Art)).Sized(76, 76).At(46, 60);
            prices[i] = button.Add(new Label("", 22, 800, Palette.Gold)).At(46, 102);
        }
        panel.Add(new RoundButton("close", FadeOutGiftPanel, 52, name: "Close gifts")).At(panel.Width - 4, 4);
    }

    /// <summary>The gifts on the panel nod a little, one after the other.</summary>
    public void EnableGiftEmoji()
    {
        for (int i = 0; i < 6; i++)
        {
            arts[i].StopMotion();
            arts[i].TurnTo(8, 0.7).After(i * 0.1).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        }
    }

    /// <param name="_callback">charges the gift; when it answers false nothing is sent</param>
    public void AddListeners(Func<bool> _callback)
    {
        for (int i = 0; i < 6; i++)
        {
            int gift = i;
            gifts[i].Clicked = () =>
            {
                if (!isOpen) return;   // it still slides away after a gift has been chosen
                GameAnalytics.LogEvents(AnalyticsEventsCounter.BTN_PRESS, "emoji", Gift.All[gift].Report);
                FadeOutGiftPanel();
                if (_callback()) SetGiftImage(AvatarIndex, gift, 0, true, null);
            };
        }
    }

    public void SetEmojiAmount(int _amount)
    {
        foreach (var price in prices) price.Text = _amount.ToString(CultureInfo.InvariantCulture);
        foreach (var art in arts) art.Y = 44;   // makes room for the price
    }

    public void SetAvatarIndex(int _pIndex)
    {
        AvatarIndex = _pIndex;
        Log.Info("_Taped avatar " + _pIndex);
    }

    /// <summary>Sends a gift from one seat to another; the player's own always start at seat 0.</summary>
    public void SetGiftImage(int _receiverIndex, int _buttonIndex, int _senderIndex, bool _isClient, Action? _callback)
    {
        _callback?.Invoke();
        StartLoad(_receiverIndex, avatars[_receiverIndex], _buttonIndex, _isClient ? 0 : _senderIndex);
        Log.Info("_Taped avatar " + AvatarIndex);
    }

    /// <summary>The gift waits at its sender for a moment, then flies to a place and lands with the receiver.</summary>
    public void StartLoad(int _receiverIndex, Node place, int _buttonIndex, int _senderIndex)
    {
        var flying = Node.Add(new Image(Gift.All[_buttonIndex].Art)).Sized(size, size).At(On(avatars[_senderIndex]));
        flying.TakesInput = false;
        flying.PopIn(0.2);
        flying.TurnBy(360, flight).After(flight).Ease(Ease.Linear);
        flying.Arc(() => On(place), 90, flight).After(flight).Then(() =>
        {
            flying.Destroy();
            StopLoad(_receiverIndex, _buttonIndex);
        });
    }

    Vector2 On(Node face) => Node.FromCanvas(face.CanvasCentre);

    /// <summary>A gift arrives: it plays at the receiver's face and stays there as a badge.</summary>
    public void StopLoad(int _receiverIndex, int _buttonIndex)
    {
        var (gift, face) = (Gift.All[_buttonIndex], avatars[_receiverIndex]);
        AudioManager.instance?.PlayAudioClip(gift.Sound, 1);
        var landed = Node.Add(new Image(gift.EndArt)).Sized(size * 1.4f, size * 1.4f).At(On(face));
        landed.TakesInput = false;
        landed.PopIn(0.2);
        landed.Punch(0.15f, 0.5).After(0.3);
        landed.Tween(2.7, _ => landed.Position = On(face));   // also when the window turns meanwhile
        landed.FadeTo(0, 0.4).After(2.7).Then(landed.Destroy);
        SetButtonSprite(_receiverIndex, _buttonIndex);
    }

    /// <summary>Gives a seat the badge of a gift in place of the last one.</summary>
    public void SetButtonSprite(int _pIndex, int _buttonIndex)
    {
        if (badges.Remove(_pIndex, out var old) && old.Exists()) old.Destroy();
        var face = avatars[_pIndex];
        var badge = badges[_pIndex] = face.Add(new Image(Gift.All[_buttonIndex].Art)).Sized(36, 36).At(face.Width * 0.08f, face.Height * 0.85f);
        badge.TakesInput = false;
        badge.PopIn().After(0.1);
    }

    public void FadeInGiftPanel()
    {
        Log.Info("__gift in");
        isOpen = true;
        panel.StopMotion();
        panel.Active = true;
        MoveIn();
    }

    public void FadeOutGiftPanel()
    {
        Log.Info("__gift out");
        isOpen = false;
        panel.StopMotion();
        MoveOut().Then(() => panel.Active = false);
    }

    /// <summary>The panel's way onto the screen; a table that opens it somewhere else has its own.</summary>
    protected virtual void MoveIn()
    {
        panel.Layer = 10;
        panel.MoveY(-90, 0.3).Ease(Ease.OutExpo);
    }

    protected virtual Tween MoveOut() => panel.MoveY(100, 0.3).Ease(Ease.InQuad);

    // ---- given

    public Node GetAvatarObject(int _pIndex) => avatars[_pIndex];
}
