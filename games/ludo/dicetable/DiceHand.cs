namespace Zolo.DiceTable;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>
/// The die in the hand of the seat on turn, and the button that throws it. In a tall window both lie on the seat's plate, in
/// a wide one in a tray below the plates. Add <see cref="Tray"/> to the table's controls and call <see cref="Arrange"/> when
/// the table has arranged itself.
/// </summary>
public sealed class DiceHand : Node
{
    const float size = 92;

    readonly Die die = new();
    readonly PushButton roll;
    readonly TextField typed = new("Throw", 22) { MaxLength = 1, IsCentred = true };
    BoardTable? table;
    Operation? thrown;
    int holder = -1;

    public DiceHand() : base("Dice")
    {
        TakesInput = true;
        this.Fill();
        roll = PushButton.Primary("Roll", Throw);
        Add(die).Sized(size, size).Tapped = _ => Throw();
        Add(roll);
        die.Active = roll.Active = typed.Active = false;
        if (Build.IsDevelopment) Add(typed).Named("Typed throw").Sized(84, 64);
        Attach(new SpaceRolls(this));
    }

    void Throw() => thrown?.Finish();

    /// <summary>The ground on which both lie in a wide window.</summary>
    public Node Tray { get; } = new Inset { Radius = 40 }.Sized(442, 159);

    /// <summary>Where the button lies in a wide window.</summary>
    public Vector2 RollPlace => FromCanvas(Tray.ToCanvas(Tray.Size / 2) + new Vector2(68, 0));

    /// <summary>For trying things out: the next throws show what stands here. Only development builds have the field and read it.</summary>
    public string customInput { get => typed.Text; set => typed.Text = value; }

    public int? Typed => Build.IsDevelopment && int.TryParse(customInput, out int eyes) && eyes is >= 1 and <= 6 ? eyes : null;

    public void Arrange(BoardTable table)
    {
        this.table = table;
        bool wide = table.Width > table.Height;
        // A long plate keeps the die's place free in the others' turns, too: nothing on it moves aside.
        for (int seat = 0; seat < table.Seats.Count; seat++)
            table.Seats[seat].Lent = wide ? 0 : table.Seats[seat].Width > 400 ? size : seat == holder ? size - 6 : 0;
        typed.Position = wide ? new(58, 650) : new(70, 1220);
        var place = wide ? Tray.ToCanvas(Tray.Size / 2) - new Vector2(137, 0) : OnPlate();
        die.Position = FromCanvas(place);
        if (wide) roll.Sized(258, 84).Position = RollPlace;
        else roll.Sized(size, size).Position = die.Position;
        Show();

        Vector2 OnPlate()
        {
            if (holder < 0) return default;
            var plate = table.Seats[holder];
            bool isLeft = plate.IsLeft;
            return plate.ToCanvas(new(isLeft ? plate.Width - 56 : 56, plate.Height / 2));
        }
    }

    /// <summary>In a tall window the button lies in the die's place.</summary>
    void Show()
    {
        bool waits = thrown is { IsDone: false };
        typed.Active = holder >= 0;
        roll.Active = waits || (holder >= 0 && IsWide);
        roll.Enabled = waits;
        die.Active = holder >= 0 && (IsWide || !waits);
    }

    bool IsWide => table is { } known && known.Width > known.Height;

    /// <summary>Gives the die to a seat; -1 takes it away.</summary>
    public void Give(int seat)
    {
        (holder, thrown) = (seat, null);
        if (table is not null) Arrange(table);
        if (seat >= 0) die.Shake();
    }

    /// <summary>Waits until the person who holds the die has thrown it, once.</summary>
    public Awaited Asked()
    {
        thrown = new Operation();
        Show();
        if (!IsWide) roll.PopIn();
        return thrown;
    }

    public IEnumerator<Wait> Roll(int eyes)
    {
        thrown = null;
        Show();
        return die.Roll(eyes);
    }

    sealed class SpaceRolls(DiceHand hand) : Component
    {
        protected override void Update()
        {
            if (hand.thrown is not { IsDone: false } || !World.Input.WasPressed(Key.Space)) return;
            World.Input.Use(Key.Space);
            hand.Throw();
        }
    }
}
