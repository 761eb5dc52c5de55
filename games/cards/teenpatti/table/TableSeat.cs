namespace Zolo.TeenPatti;

using System.Numerics;
using SkiaSharp;
using TeenPattie;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What belongs to one seat: the face with its signs and its clock, the last bet, and what is said of it.</summary>
public sealed class TableSeat : Node
{
    const float faceScale = 0.62f;

    public TableSeat(int seat, Node pot) : base("Seat " + seat)
    {
        this.Fill();
        Seat = seat;
        bool human = seat == 0;
        int inwards = human ? -1 : Layout.Inwards(seat);

        var chip = new Image("table/chips/chip-100").Sized(32, 32);
        BidHolder = Layout.Put(Add(human
            ? new Figure("Purse", new Plate { Radius = 30 }, new Image("table/chips/coin-1").Sized(34, 34), 60, 26, tail: 34).Pivoted(1, 0.5f)
            : new Figure("Bet", new Inset { Radius = 19, Depth = 0.66f }, chip, 40, 24) { Chip = chip }),
                layout => layout.Bet[seat]);

        Holder = AtFace(new Node("Place").Sized(100, 100));
        Face = Holder.Add(new Node("Face").Sized(160, 160)).At(50, 50).Scaled(faceScale);
        var sideShow = Face.Add(new Halo(Palette.Of(0xB268E4))).Hidden();
        var win = Face.Add(new Halo(Palette.Gold)).Hidden();
        var turn = Face.Add(new TurnRing(192)).At(80, 80);
        var picture = Face.Add(new Image { Name = "Picture", Clips = true, ClipRadius = 64 }.At(80, 80).Sized(128, 128));
        var packed = Face.Add(new PackedMark()).Hidden();
        var ring = Face.Add(new Image("table/seat/ring-brass").At(80, 80));
        // The crown sits on the ring, so it is a part of its own that comes and goes with the light.
        win.Add(new Image("table/seat/crown")).Sized(102, 74).At(80, -14);

        var seconds = AtFace(new Badge(), -58 * inwards, -22).Hidden();
        var time = seconds.Add(new Label("", 20, 700)).At(19, 18);

        var name = AtFace(new Plate().Named("Name"), 0, 70).Sized(136, 40).Hidden();
        var nameText = name.Add(new Label("", 20, 700) { Fits = true }).Sized(124, 36).At(68, 20);
        var state = AtFace(new Inset { Radius = 17, Depth = 0.66f }.Named("Blind or seen"), 0, -66).Sized(84, 34).Hidden();
        var stateText = state.Add(Texts.Small("")).At(42, 17);

        var dealer = AtFace(new Image("table/seat/dealer-button"), 56, 34).Sized(38, 38).Hidden();   // the last gift hangs on the other side
        var gift = AtFace(new RoundButton("gift", size: 48, name: "Gift for seat " + seat), 62 * inwards, -36);
        Message = Layout.Put(Add(new Caption("Message", 296, 20)), layout => layout.Message[seat]);

        Chips = Attach(new TeenPattieCardAnimate { coinHolder = pot, dummyCoins = Holder, chaalAmountText = BidHolder });
        Chat = Holder.Attach(new ChatVisual());
        Loader = Face.Attach(new TeenPattieAvatarLoader
        {
            loader = turn, SideShow = sideShow, WinParticle = win, Packed = packed, timerTextTp = time, Clock = seconds,
        });
        UI = Face.Attach(new TeenPattieAvatarUI
        {
            AvatarImage = picture, BorderImage = ring, AvatarName = nameText, m_Name_Txt_Object = name, m_Blind_Txt_Object = state, m_BlindText = stateText,
            m_DealerIcon = dealer, m_GiftBtn = gift,
        });

        T AtFace<T>(T part, float x = 0, float y = 0) where T : Node => Layout.Put(Add(part), layout => layout.Face[seat] + new Vector2(x, y));
    }

    public int Seat { get; }
    /// <summary>Where the face is; gifts fly from one to another.</summary>
    public Node Holder { get; }
    public Node Face { get; }
    /// <summary>The player's chips, or the last bet of another seat.</summary>
    public Figure BidHolder { get; }
    public Caption Message { get; }

    public TeenPattieCardAnimate Chips { get; }
    public ChatVisual Chat { get; }
    public TeenPattieAvatarLoader Loader { get; }
    public TeenPattieAvatarUI UI { get; }

    public void Grow(float scale, double seconds)
    {
        Face.StopMotion();
        Face.ScaleTo(scale * faceScale, seconds).Ease(Ease.OutBack);
    }
}

/// <summary>A pulsing ring of light round a face.</summary>
sealed class Halo(SKColor colour) : Node("Halo")
{
    protected override void Draw(Painter painter)
    {
        float pulse = 0.5f + 0.5f * MathF.Sin((float)Scene!.LoopNow * 7);
        painter.Ring(80, 80, 88 + 5 * pulse, colour.WithAlpha(90), 22);
        painter.Ring(80, 80, 84 + 3 * pulse, colour, 9);
    }
}

/// <summary>Dims the face of a player who is out, and says so above it.</summary>
sealed class PackedMark : Node
{
    public PackedMark() : base("Packed")
    {
        Add(new Plate { Radius = 32 }).Sized(168, 64).At(80, -40);
        Add(new Label("Packed", 39, 700)).At(80, -40);
    }

    protected override void Draw(Painter painter) => painter.Circle(80, 80, 66, Palette.Of(0x1B0724).WithAlpha(175));
}

/// <summary>A small dark disc for a number.</summary>
sealed class Badge : Node
{
    public Badge() : base("Seconds") => Size = new(38, 38);

    protected override void Draw(Painter painter)
    {
        painter.Circle(19, 19, 19, Palette.Of(0xFFE3C0));
        painter.Circle(19, 19, 16.5f, Palette.Of(0x3A1245));
    }
}
