namespace Zolo.Listen;

using System.Numerics;
using Zolo.Engine;
using Zolo.StageTool;

/// <summary>Plays any game without knowing its rules: takes the button that leads on, else taps, swipes and drags what lies on the table.</summary>
sealed class Hand(World world, int seed)
{
    /// <summary>Buttons that lead into a game and on in it, the first ones first.</summary>
    static readonly string[] onward =
    [
        "Collect", "Play the computer", "Red", "Play", "Level 1", "No", "Bid", "Pass",
        "Okay", "Next", "Continue", "Play again", "Retry", "See", "Chaal", "Roll",
    ];

    const float large = 400, cell = 90;

    readonly Player player = new(world);
    readonly Random random = new(seed);
    double next = 1;

    public void Act()
    {
        player.Act();
        if (world.RealNow < next || player.IsBusy) return;
        next = world.RealNow + 0.3 + 0.6 * random.NextDouble();
        var all = player.Reachable().ToArray();
        var things = all.Where(static node => node is not Button).ToArray();
        var button = onward.Select(word => all.FirstOrDefault(node => Reads(node, word))).FirstOrDefault(static node => node is not null);
        if (button is not null && (things.Length == 0 || random.Next(2) == 0)) player.Tap(player.PixelOf(button));
        else if (things.Length > 0) Touch(things[random.Next(things.Length)]);
    }

    static bool Reads(Node node, string word) => node is Button && (node.Name == word || node.GetAllBelow<Label>().Any(label => Player.TextOf(label) == word));

    void Touch(Node thing)
    {
        var place = thing.Size.X > large ? player.ToPixel(thing.Scene!, thing.ToCanvas(Somewhere * thing.Size)) : player.PixelOf(thing);
        switch (random.Next(3))
        {
            case 0: player.Tap(place); break;
            case 1: player.Drag(place, place + cell * (random.Next(2) == 0 ? Vector2.UnitX : Vector2.UnitY) * (random.Next(2) * 2 - 1)); break;
            default: player.Drag(place, Somewhere * world.Screen.Window, Somewhere * world.Screen.Window); break;
        }
    }

    Vector2 Somewhere => new(random.NextSingle(), random.NextSingle());
}
