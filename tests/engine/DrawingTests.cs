namespace Zolo.Tests;

using SkiaSharp;
using Zolo.Engine;

public sealed class DrawingTests
{
    sealed class Spot(SKColor colour) : Node
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, colour);
    }

    sealed class Broken : Node
    {
        protected override void Draw(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(new SKRect(0, 0, 1, 1));
            throw new InvalidOperationException("No pen.");
        }
    }

    sealed class Sheet : Node
    {
        protected override void Draw(Painter painter) =>
            painter.Picture(Pictures.Drawn(":sheet of the closed scene", 50, 50, canvas => canvas.Clear(Name == "sheet" ? SKColors.Red : SKColors.Blue)),
                new SKRect(0, 0, 50, 50));
    }

    [Fact]
    public void A_kept_drawing_does_not_hold_the_scene_that_made_it()
    {
        var world = new World();
        using var canvas = new SKNoDrawCanvas(720, 1280);
        var painter = new Painter();
        var scene = Show();
        for (int i = 0; i < 4; i++) Frame();
        GC.Collect();
        Assert.False(scene.IsAlive);

        void Frame() => world.Step(13, () => painter.Draw(world, canvas));

        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        WeakReference Show()
        {
            var scene = world.Open(new TestScene(static stage => stage.Add(new Sheet { Name = "sheet" })));
            Frame();
            Frame();
            world.Close(scene);
            return new(scene);
        }
    }

    [Fact]
    public void What_cannot_be_drawn_is_missing_and_the_rest_still_shows()
    {
        var errors = new List<string>();
        void Hear(LogLevel level, string text) => errors.Add(text);
        var world = new World();
        world.Open(new TestScene(static stage =>
        {
            var frame = stage.Add(new Node { Clips = true }.Sized(200, 200).At(100, 100));
            frame.Add(new Broken().Sized(200, 200).At(100, 100)).Add(new Spot(SKColors.Red).Sized(100, 200).At(50, 100));
            frame.Add(new Spot(SKColors.Blue).Sized(300, 100).At(150, 150));
        }));
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
        var painter = new Painter();
        Log.Written += Hear;
        for (int i = 0; i < 3; i++) painter.Draw(world, surface.Canvas);
        Log.Written -= Hear;

        using var pixels = surface.PeekPixels();
        Assert.Equal([SKColors.Red, SKColors.Blue], [pixels.GetPixelColor(50, 50), pixels.GetPixelColor(150, 150)]);
        Assert.NotEqual(SKColors.Blue, pixels.GetPixelColor(250, 150));   // the frame still clips
        Assert.Contains("No pen.", Assert.Single(errors));
    }

    [Fact]
    public void A_picture_stays_until_something_on_it_changes()
    {
        var world = new World();
        Node group = null!;
        Spot spot = null!;
        Label label = null!;
        world.Open(new TestScene(stage =>
        {
            group = stage.Add(new Node().Sized(400, 400).At(200, 200));
            spot = group.Add(new Spot(SKColors.Red).Sized(100, 100).At(100, 100));
            label = group.Add(new Label("waiting").At(200, 300));
        }));
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
        var painter = new Painter();
        foreach (var change in (Action[])[static () => { }, () => spot.X++, () => group.Rotation = 1, () => label.Text = "playing",
            () => label.Colour = SKColors.Blue, () => group.Opacity = 0.5f, spot.ToFront, () => group.Clips = true])
        {
            change();
            Assert.False(painter.CanStay(world));
            for (int i = 0; i < 4; i++) painter.Draw(world, surface.Canvas);
            Assert.True(painter.CanStay(world));
        }
    }

    [Theory]
    [InlineData("<size=300>Foe")]
    [InlineData("two\nlines\u2028more")]
    [InlineData("\u0645\u0631\u062D\u0628\u0627 \u0928\u092E\u0938\u094D\u0924\u0947 \U0001F600")]
    [InlineData("\uD83D broken, \u202Eturned")]
    [InlineData("")]
    [InlineData(null)]
    public void What_others_have_typed_stays_on_one_line_within_its_room(string? typed)
    {
        typed ??= new string('W', 100_000);
        var label = new Label(typed, 26) { IsForeign = true, Fits = true };
        Assert.True(label.Width <= label.Longest && label.Height < 40);
        label.Size = new(120, 30);
        Assert.True(label.IsWhole && label.Layout.Lines == 1);
    }

    [Theory]
    [InlineData("<size=300>Foe"), InlineData("<b>Foe</b> <b>too"), InlineData("\u0634\u0627-\u0628"), InlineData("a\nb")]
    public void A_name_looks_the_same_in_a_sentence_as_on_its_own(string typed)
    {
        string name = TextLayout.NameInSentence(typed);
        var style = new TextStyle(26, 600, SKColors.White);
        using var alone = TextLayout.SetForeign(typed, style, 1000, 20);
        using var sentence = TextLayout.Set(name + " <b>wins</b>", style);
        Assert.Equal(alone.Size.X + TextLayout.Measure(" ", 26, 600) + TextLayout.Measure("wins", 26, 700), sentence.Size.X, 0.1f);
        Assert.Equal(alone.Runs.Select(static run => run.X), sentence.Runs.Take(alone.Runs.Count).Select(static run => run.X));
        Assert.Equal(alone.Size.Y, sentence.Size.Y);
        using var bubble = TextLayout.Set($"{name} wins".Replace(' ', '\n'), style);
        Assert.True(bubble.Size.Y <= 3 * alone.Size.Y);
        Assert.True(TextLayout.Measure(TextLayout.NameInSentence(new string('W', 5000)), 26, 600) < 600);
    }

    [Fact]
    public void Two_names_beside_each_other_keep_their_order()
    {
        const string first = "\u0634\u0627\u0628";
        using var pair = TextLayout.SetForeign(TextLayout.NameInSentence(first) + " & Asha", new(26, 600, SKColors.White), 1000, 20);
        Assert.Equal(TextLayout.Measure(first, 26, 600), pair.Runs[^1].X, 0.1f);
    }

    [Theory]
    [InlineData("Give me five minutes, <b>not</b> six", 3)]
    [InlineData("Donaudampfschifffahrtsgesellschaftskapitaen", 3)]
    [InlineData("a Donaudampfschifffahrtsgesellschaft", 3)]
    [InlineData("   ", 1)]
    [InlineData("", 1)]
    public void A_message_from_others_takes_the_lines_it_needs(string typed, int lines)
    {
        var label = new Label(typed, 24) { IsForeign = true, Wraps = true, Size = new(220, 10) };
        Assert.Equal(lines, label.Layout.Lines);
        Assert.True(label.Layout.Size.X <= 220);
    }

    [Fact]
    public void A_letter_that_the_typeface_lacks_comes_from_the_machine_and_joins_its_neighbours()
    {
        if (!File.Exists("/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf")) return;   // perhaps a machine without Arabic
        float Wide(string text) => new Label(text, 100) { IsForeign = true }.Width;
        float joined = Wide("\u0628\u0628\u0628");
        Assert.NotEqual(3 * Wide("\u0628"), joined, 3f);

        // The face is still whole when the collector has been round.
        GC.Collect();
        for (int i = 0; i < 300; i++) Array.Fill(new byte[400_000 + 5000 * i], (byte)0xFF);
        Assert.Equal(joined, Wide("\u0628\u0628\u0628"));
    }

    [Fact]
    public void Letters_of_the_machine_outlive_a_collection_of_garbage()
    {
        const string typed = "\u0645\u0631\u062D\u0628\u0627";
        float before = new Label(typed, 100) { IsForeign = true }.Width;
        for (int i = 0; i < 20; i++)
        {
            GC.Collect();
            byte[][] others = [.. Enumerable.Range(0, 8).Select(static _ => new byte[700_000])];
            foreach (byte[] other in others) Array.Fill(other, (byte)0xAB);
            Assert.Equal(before, new Label(typed, 100) { IsForeign = true }.Width);
        }
    }
}
