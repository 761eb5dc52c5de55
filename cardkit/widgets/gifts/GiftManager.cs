using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;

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
    readonly Label[] prices = new Label[6];
    readonly Dictionary<int, Image> badges = [];
    Node panel = null!;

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
        for (int i = 0; i < 6; i++)
        {
            var button = gifts[i] = panel.Add(new Button(Gift.All[i].Name)).Sized(92, 120).At(66 + i * 100, 66);
            button.Add(new Image(Gift.All[i].Art)).Sized(76, 76).At(46, 44);
            prices[i] = button.Add(new Label("", 20, 700, Palette.Gold)).At(46, 100);
        }
    }

    /// <summary>The gifts on the panel nod a little, one after the other.</summary>
    public void EnableGiftEmoji()
    {
        for (int i = 0; i < 6; i++)
        {
            var art = gifts[i].Children[0];
            art.TurnTo(8, 0.7).After(i * 0.1).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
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
                GameAnalytics.LogEvents(AnalyticsEventsCounter.BTN_PRESS, "emoji", Gift.All[gift].Report);
                FadeOutGiftPanel();
                if (_callback()) SetGiftImage(AvatarIndex, gift, 0, true, null);
            };
        }
    }

    public void SetEmojiAmount(int _amount)
    {
        foreach (var price in prices) price.Text = _amount == 0 ? "" : _amount.ToString("#,0", CultureInfo.InvariantCulture);
    }

    public Node GetAvatarObject(int _pIndex) => avatars[_pIndex];

    public void SetAvatarIndex(int _pIndex)
    {
        AvatarIndex = _pIndex;
        Log.Info("_Taped avatar " + _pIndex);
    }

    /// <summary>Sends a gift from one seat to another; the player's own always start at seat 0.</summary>
    public void SetGiftImage(int _receiverIndex, int _buttonIndex, int _senderIndex, bool _isClient, Action? _callback)
    {
        _callback?.Invoke();
        int sender = _isClient ? 0 : _senderIndex;
        var gift = Gift.All[_buttonIndex];
        Vector2 from = Node.FromCanvas(avatars[sender].CanvasCentre), to = Node.FromCanvas(avatars[_receiverIndex].CanvasCentre);
        var flying = Node.Add(new Image(gift.Art)).Sized(size, size).At(from);
        flying.TakesInput = false;
        flying.PopIn(0.2);
        flying.TurnBy(360, flight).After(flight).Ease(Ease.Linear);
        flying.Arc(to, 90, flight).After(flight).Then(() =>
        {
            flying.Destroy();
            Land(_receiverIndex, gift, to);
        });
    }

    void Land(int receiver, Gift gift, Vector2 place)
    {
        AudioManager.instance?.PlayAudioClip(gift.Sound, 1);
        var landed = Node.Add(new Image(gift.EndArt)).Sized(size * 1.4f, size * 1.4f).At(place);
        landed.TakesInput = false;
        landed.PopIn(0.2);
        landed.Punch(0.15f, 0.5).After(0.3);
        landed.FadeTo(0, 0.4).After(2.7).Then(landed.Destroy);

        // The last gift stays on the seat as a badge.
        if (badges.Remove(receiver, out var old) && old.Exists()) old.Destroy();
        var face = avatars[receiver];
        var badge = badges[receiver] = face.Add(new Image(gift.Art)).Sized(36, 36).At(face.Width * 0.08f, face.Height * 0.85f);
        badge.TakesInput = false;
        badge.PopIn().After(0.1);
    }

    public void FadeInGiftPanel()
    {
        Log.Info("__gift in");
        panel.StopMotion();
        panel.Active = true;
        panel.Layer = 10;
        panel.MoveY(-90, 0.3).Ease(Ease.OutExpo);
    }

    public void FadeOutGiftPanel()
    {
        Log.Info("__gift out");
        panel.StopMotion();
        panel.MoveY(100, 0.3).Ease(Ease.InQuad).Then(() => panel.Active = false);
    }
}
