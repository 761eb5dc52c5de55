namespace PokerCardGame;

using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What a seat shows: face and chips, its last action, what it has bet, whether it won.</summary>
public sealed class PokerPlayerVisual : Node
{
    static readonly Tone toMatch = new(0xFFEB8F, 0xFFD35A, 0xC98E1C, 0x4A1440), all = new(0xFF7566, 0xCC1F3C, 0x8E1233, 0xFFFFFF);

    const float edge = 21;

    readonly int index;
    readonly Node folded;
    readonly AvatarUI avatar;
    readonly Counter chips;
    readonly Plate actionPlate = new() { Radius = 16 };
    readonly Label action = new("", 20, 700), seconds = new("", 22, 800), winText = new("", 22, 800, toMatch.Label);
    readonly Node clock = new("Seconds");
    readonly Plate winPlate = new() { Radius = 19, Tone = toMatch };
    readonly Figure bet;
    readonly Image coin;
    readonly Node holder;

    public PokerPlayerVisual(int index) : base("Seat view " + index)
    {
        this.index = index;
        this.Fill();
        bool isPlayer = index == 0;
        var chip = new Node("Chips").Sized(50, 36);   // as wide as those that fly in
        var lowest = chip.Add(new Image("table/chips/chip-100")).Sized(36, 36).At(25, 18);
        BetPlace = chip.Add(new Node("Heap")).Sized(8, 16).At(25, 18);
        var figure = new Figure("Bet", new Inset { Radius = 18, Depth = 0.5f }, chip, 36, 22) { Chip = lowest };
        bet = PokerPlaces.Put(Add(figure), places => places.Bet[index]).Hidden();
        var own = isPlayer ? Add(new Plate { Radius = 30 }).Sized(180, 60).At(118, 956).Wide(291, 568, 230, 60) : null;
        var seat = AtFace(new SeatView(isPlayer ? 104 : 92));
        avatar = seat.Get<AvatarUI>()!;
        folded = avatar.AvatarImage!.Add(new FoldedShade(0.5f));
        Loader = seat.Get<AvatarLoader>()!;

        // The player's chips stand on a plate of their own, everybody else's below the name.
        coin = new Image("table/chips/coin-1").Sized(28, 28);
        chips = new Counter(0, isPlayer ? 26 : 20, 700) { Colour = isPlayer ? Palette.Ivory : Palette.Gold };
        holder = isPlayer ? Add(new Node("Chips")).Sized(150, 40).At(118, 956).Wide(256, 568) : avatar.ScoreBox!;
        holder.Add(coin).At(holder.Size / 2);
        holder.Add(chips).At(holder.Size / 2);
        if (own is null) avatar.ScoreText!.Active = false;
        else
        {
            // A name, which the player has only in a match for coins, shares that plate: below the face lie the buttons.
            avatar.Plate!.Detach();
            own.Add(avatar.AvatarName!).Sized(124, 24).At(90, 18).Wide(80, 18);
        }

        AtFace(actionPlate, 0, isPlayer ? -74 : -62).Sized(110, 34).Hidden();
        actionPlate.Add(action);
        clock.Sized(40, 40);
        AtFace(clock, 42, -34).Hidden();
        clock.Add(new Plate { Radius = 20 }).Sized(40, 40).At(20, 20);
        clock.Add(seconds).At(20, 20);
        PokerPlaces.Put(m_WinDetails, places => places.Win[index]).Hidden();
        m_WinDetails.Height = 38;
        m_WinDetails.Add(winPlate);
        m_WinDetails.Add(winText);
        Bubble = PokerPlaces.Put(Add(new Node("Bubble").Sized(92, 92)), places => places.Mood[index]).Attach(new ChatVisual());

        T AtFace<T>(T part, float x = 0, float y = 0) where T : Node => PokerPlaces.Put(Add(part), places => places.Face[index] + new Vector2(x, y));
    }

    /// <summary>Names the hand with which the seat has won, in place of its last action. The scene puts it in front of the cards.</summary>
    public Node m_WinDetails { get; } = new("Winner");

    AvatarLoader Loader { get; }
    public ChatVisual Bubble { get; }
    public Vector2 Place => avatar.AvatarImage!.CanvasCentre;

    public void ShowChips(long amount, double seconds = 0)
    {
        chips.CountTo(amount, seconds);
        // The coin keeps to the left of any number, and both to the middle of the plate.
        float sign = coin.Width + 6, aside = chips.WidthOf(amount) / 2;
        (coin.X, chips.X) = (holder.Width / 2 - aside, (holder.Width + sign) / 2);
        if (avatar.AvatarName is { Text.Length: > 0 } name && name.Parent != avatar.Plate) coin.Y = chips.Y = 32;
    }

    // ---- bets

    public void ShowBet(int amount)
    {
        bet.Active = amount > 0;
        if (amount > 0) bet.Show(amount);
    }

    /// <summary>Where the seat's chips lie; hidden while it has bet nothing.</summary>
    public Node BetPlace { get; }

    public bool HasBet => bet.Active;

    /// <summary>The last thing that the seat did; it stands there until its next turn.</summary>
    public void ShowAction(string text, PlayerActions kind)
    {
        actionPlate.Active = true;
        action.Text = text;
        actionPlate.Tone = kind switch { PlayerActions.RAISE => toMatch, PlayerActions.ALLIN => all, _ => Palette.Plate };
        action.Colour = actionPlate.Tone.Label;
        actionPlate.Width = action.Width + 32;
        action.At(actionPlate.Size / 2);
        actionPlate.PopIn();
    }

    public void ResetStatus() => actionPlate.Active = false;

    public void EnableDealerButton(bool isDealer) => Loader.ShowDealer(isDealer);

    /// <summary>Out of the hand, the face lies in the dark.</summary>
    public void ShowFolded(bool isOut) => folded.FadeTo(isOut ? 1 : 0, 0.25);

    /// <summary>Nothing is told of the last hand any more.</summary>
    public void ResetFold()
    {
        ResetStatus();
        ShowFolded(false);
    }

    // ---- the turn

    /// <param name="rest">seconds that are left</param>
    public void ShowTime(double rest, double whole)
    {
        Loader.loader!.Filled = (float)(rest / whole);
        clock.Active = true;
        seconds.Text = ((int)Math.Ceiling(rest)).ToString(CultureInfo.InvariantCulture);
        seconds.Colour = rest <= 5 ? Palette.Ruby.Light : SKColors.White;
    }

    public void OnActionButtonPressed()
    {
        Loader.loader!.Filled = 0;
        clock.Active = false;
    }

    // ---- the end

    /// <param name="hand">none when it has been read</param>
    public void ShowWinnerDetails(string? hand)
    {
        m_WinDetails.Active = hand is not null;
        if (hand is null) return;
        ResetStatus();
        winText.Text = hand;
        m_WinDetails.Width = winText.Width + 32;
        KeepSignInside();
        winPlate.Fill();
        winText.At(m_WinDetails.Size / 2);
        m_WinDetails.PopIn();
        avatar.SetParticle(true);
    }

    /// <summary>It stands over the face, as far as the canvas has room for it.</summary>
    void KeepSignInside()
    {
        float width = m_WinDetails.Width, x = PokerPlaces.Of(this).Win[index].X, left = Math.Clamp(x - width / 2, edge, Scene!.Root.Width - edge - width);
        m_WinDetails.Pivot = new((x - left) / width, 0.5f);
    }

    // The window has turned.
    protected override void Resized()
    {
        if (m_WinDetails is { Active: true, Width: > 0 } && Scene is not null) KeepSignInside();
    }

    /// <summary>After a while the seat shows one of these moods.</summary>
    public void EmoteManager(string[] moods, double delay, Random random)
    {
        string mood = moods[random.Next(moods.Length)];
        this.After(delay, () => Bubble.PlayMessageAnimation(mood, null));
    }
}
