namespace PavrikImproved;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The show before a game: a reel of faces stops at the opponent, both pay, and the pot lies there.</summary>
public sealed class PVI_MatchMackingLobby : Component
{
    const float radius = 88, step = 190, stake = 60;
    const int strangers = 16;

    static readonly string[] unknown = ["cardgrid/face-ruby", "cardgrid/face-sun", "cardgrid/face-sky", "cardgrid/face-mint", "cardgrid/face-unknown"];
    static readonly Vector2 clientPlace = new(440, 286), opponentPlace = new(840, 286), pot = new(640, 626);

    readonly Node show = new("Show") { Size = new(1280, 720) }, slotContainer = new("Reel");
    readonly Image clientProfilePic = new((Picture?)null, "Own face"), reelEnd = new((Picture?)null, "Opponent");
    readonly Label clientName = Name(), opponentName = Name();
    readonly SunRays rays = new(420);
    readonly Particles confetti = new();
    readonly Node chips_00 = MakeStake("Own stake"), chips_01 = MakeStake("Opponent's stake"), chips_02 = new("Pot");

    /// <summary>From where the stake was paid, until the game begins.</summary>
    PVI_ChipSystem? payer;

    public static PVI_MatchMackingLobby? instance => World.Published<PVI_MatchMackingLobby>();

    static Label Name() => new("", 26, 700) { IsForeign = true, Fits = true };

    static Node MakeStake(string name)
    {
        var chips = new Node(name) { Size = new(150, 60) };
        chips.Add(new Plate { Radius = 30 }.Fill());
        chips.Add(new Image("table/chips/coin-1")).Sized(stake, stake).At(30, 30);
        chips.Add(new Label(PVI_ChipSystem.Price.ToString(), 30, 800, Palette.Gold)).At(100, 30);
        return chips;
    }

    protected override void Awake()
    {
        Publish();
        World.Quitting += GiveBack;
        Node.Add(new FeltTable(Felt.Garnet) { Radius = 80, HasLines = false }).Sized(680, 560).At(360, 500).Wide(640, 315, 1248, 470);
        Node.Add(show).At(360, 560).Wide(640, 360);
        show.Add(rays).At(opponentPlace).Hidden();
        AddSeat(clientPlace, clientProfilePic, clientName);
        var window = AddSeat(opponentPlace, slotContainer, opponentName);
        slotContainer.Size = window.Size;
        slotContainer.Add(reelEnd).Sized(window.Width, window.Height).At(window.Size / 2);
        for (int i = 1; i <= strangers; i++)
            slotContainer.Add(new Image(unknown[i % unknown.Length])).Sized(window.Width, window.Height).At(window.Width / 2, window.Height / 2 + i * step);
        show.Add(new Image("cardgrid/versus")).Sized(104, 108).At((clientPlace + opponentPlace) / 2);

        chips_02.Size = new(330, 96);
        chips_02.Add(new Plate { Radius = 48 }.Fill());
        chips_02.Add(new Image("table/chips/coin-heap")).Sized(130, 90).At(76, 44);
        chips_02.Add(new Label("Win " + PVI_ChipSystem.Prize, 38, 800, Palette.Gold)).At(222, 48);
        show.Add(chips_02).At(pot);
        show.Add(chips_00);
        show.Add(chips_01);
        Node.Add(new ChipCounter()).At(692, 56).Wide(1248, 42);
        show.Add(confetti);
    }

    /// <summary>A ring with what shows in it, and a name below; gives the round window.</summary>
    Node AddSeat(Vector2 place, Node shown, Label name)
    {
        const float across = radius * 1.6f;
        var window = show.Add(new Node("Window") { Clips = true, ClipRadius = across / 2 }).Sized(across, across).At(place);
        window.Add(shown).Sized(across, across).At(window.Size / 2);
        show.Add(new Image("table/seat/ring-brass")).Sized(radius * 2, radius * 2).At(place);
        show.Add(new Plate()).Sized(200, 52).At(place.X, 412);
        show.Add(name).Sized(180, 36).At(place.X, 412);
        return window;
    }

    /// <param name="onMatchMakingComplete">begins the game; it gets the opponent's picture and name</param>
    public void Init(Action<Picture?, string> onMatchMakingComplete) => Run(Show(onMatchMakingComplete));

    IEnumerator<Wait> Show(Action<Picture?, string> onMatchMakingComplete)
    {
        var (profile, people) = (PVI_Profile.instance!, ProfileLoader.instance!);
        var (picture, name) = (people.GetProfilePicByIndex(0), people.GetNameByIndex(0));
        (clientProfilePic.Art, clientName.Text, reelEnd.Art, opponentName.Text) = (profile.ClientPic, profile.ClientName, picture, "---");
        rays.Active = false;
        foreach (var (chips, place) in ((Node, Vector2)[])[(chips_00, clientPlace), (chips_01, opponentPlace)])
        {
            (chips.Position, chips.Opacity, chips.Scale) = (new(place.X, 478), 0, new(0.01f));
            chips.Active = false;
        }
        (chips_02.Active, chips_02.Opacity) = (false, 0);

        // From the last stranger back to the opponent, slower and slower.
        slotContainer.Position = slotContainer.Parent!.Size / 2 - new Vector2(0, strangers * step);
        slotContainer.MoveTo(slotContainer.Parent.Size / 2, 3).Ease(Ease.OutCubic);
        var ticking = Every(0.1, 0.16, static () => AudioManager.instance?.PlayAudioClip("tick", 0.35f));
        yield return Wait.Seconds(2.4);
        ticking.Stop();
        yield return Wait.Seconds(0.6);
        opponentName.Text = name;
        rays.Active = true;
        rays.Turn(20, true);
        confetti.Burst(Spray.Confetti, opponentPlace);
        AudioManager.instance?.PlayAudioClip("right", 1);

        foreach (var chips in (Node[])[chips_00, chips_01])
        {
            chips.Active = true;
            chips.FadeTo(1, 0.5);
            chips.ScaleTo(1, 0.5).Ease(Ease.OutBack);
        }
        yield return Wait.Seconds(0.5);
        payer = PVI_ChipSystem.instance!;
        payer.Chips -= PVI_ChipSystem.Price;
        AudioManager.instance?.PlayAudioClip("chips", 1);
        foreach (var chips in (Node[])[chips_00, chips_01]) chips.MoveTo(pot, 1).Ease(Ease.InOutCubic);
        yield return Wait.Seconds(1);
        chips_02.Active = true;
        chips_02.FadeTo(1, 0.5);
        foreach (var chips in (Node[])[chips_00, chips_01]) chips.FadeTo(0, 0.5);
        AudioManager.instance?.PlayAudioClip("coin", 1);
        yield return Wait.Seconds(0.5 + 0.2);
        payer = null;
        onMatchMakingComplete(picture, name);
    }

    /// <summary>Whoever leaves before the game begins has nothing to pay.</summary>
    void GiveBack()
    {
        payer?.Add(PVI_ChipSystem.Price);
        payer = null;
    }

    protected override void OnDestroy()
    {
        World.Quitting -= GiveBack;
        GiveBack();
    }
}
