namespace Zolo.DiceTable;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>
/// Emojis at the plates of a table, and the button with which the person sends one; now and then somebody answers. Host it on
/// the stage after the table, and call <see cref="Arrange"/> when the table has arranged itself.
/// </summary>
public sealed class ChatManagerLudo : Component
{
    static readonly string[] all = ["Angry", "Cry", "Laugh", "Wink"];

    readonly Dictionary<int, (Node Place, ChatVisual Bubble)> seats = [];
    readonly HashSet<int> busy = [];
    readonly RoundButton button = new("chat", name: "Emojis");
    readonly Node picker = new Node("Emoji picker").Sized(360, 96);
    BoardTable table = null!;

    /// <summary>A computer player answers each emoji of the person's, once that has gone; until then the button rests.</summary>
    public bool AlwaysAnswers { get; init; }

    /// <summary>Off between people at one screen: they see each other.</summary>
    public bool IsOn { get; private set; }

    protected override void Awake()
    {
        Node.Add(button).Active = false;
        var emojis = picker.Attach(new EmojiPicker { Chosen = Send });
        Node.Add(picker);
        button.Clicked = emojis.ShowPanel;
    }

    public void Begin(BoardTable table, bool isOn, IEnumerable<int> players)
    {
        this.table = table;
        IsOn = button.Active = button.Enabled = isOn;
        foreach (var (place, _) in seats.Values) place.Destroy();
        seats.Clear();
        busy.Clear();
        foreach (int seat in players)
        {
            var place = Node.Add(new Node($"Reaction {seat + 1}")).Sized(92, 92);
            place.TakesInput = false;
            seats[seat] = (place, place.Attach(new ChatVisual()));
        }
        Arrange();
    }

    public void Arrange()
    {
        if (table is null) return;
        bool wide = table.Width > table.Height;
        button.Position = wide ? new(1130, 60) : new(574, 56);
        picker.Position = wide ? new(1020, 150) : new(510, 146);
        foreach (var (seat, (place, _)) in seats)
        {
            var plate = table.Seats[seat];
            float face = plate.Height / 2;
            place.CanvasPosition = plate.ToCanvas(new(plate.IsLeft ? face : plate.Width - face, plate.Height * 0.35f));
        }
    }

    /// <summary>An emoji at a seat; while one is shown there, others are dropped.</summary>
    public void ShowEmoji(int seat, string emoji, Action? gone = null)
    {
        if (!IsOn || !seats.TryGetValue(seat, out var shown) || !busy.Add(seat)) return;
        shown.Bubble.PlayMessageAnimation(emoji, () =>
        {
            busy.Remove(seat);
            gone?.Invoke();
        });
    }

    /// <summary>Two times in five a computer player shows what it feels.</summary>
    public void Feel(int seat, bool isHappy)
    {
        int chance = World.Random.Next(5);
        if (chance is 1 or 2) ShowEmoji(seat, isHappy ? chance == 2 ? "Laugh" : "Wink" : chance == 2 ? "Angry" : "Cry");
    }

    /// <summary>The person's own; a second later somebody may answer.</summary>
    void Send(string emoji)
    {
        if (AlwaysAnswers)
        {
            button.Enabled = false;
            ShowEmoji(0, emoji, gone: () =>
            {
                button.Enabled = true;
                ShowEmojiByAI(1 + World.Random.Next(seats.Count - 1));
            });
            return;
        }
        ShowEmoji(0, emoji);
        After(1, () => ShowEmojiByAI(World.Random.Next(seats.Count)));
    }

    /// <param name="player">the person is the first: nobody answers then</param>
    void ShowEmojiByAI(int player)
    {
        if (player > 0) ShowEmoji(seats.Keys.ElementAt(player), all[World.Random.Next(all.Length)]);
    }
}
