namespace Zolo.Tests;

using Zolo.Engine;

public sealed class TextFieldTests
{
    [Fact]
    public void A_long_paste_becomes_one_line_that_ends_at_the_limit_and_is_taken_back_letter_by_letter()
    {
        TextField field = null!;
        var world = new World();
        world.Open(new TestScene(stage => field = stage.Add(new TextField("Type", 24) { MaxLength = 12 }).Sized(100, 40).At(200, 200)));
        world.Input.Focus = field;
        world.Input.Type("one\r\ntwo \U0001F600\U0001F600\U0001F600");
        world.Step(0.1);
        Assert.Equal("one two \U0001F600\U0001F600", field.Text);
        world.Input.Press(Key.Backspace);
        world.Input.Press(Key.Left);
        world.Input.Press(Key.Delete);
        world.Step(0.1);
        Assert.Equal("one two ", field.Text);
    }

    [Fact]
    public void Typing_replaces_what_is_chosen_and_moving_the_caret_keeps_it()
    {
        TextField field = null!;
        var world = new World();
        world.Open(new TestScene(stage => field = stage.Add(new TextField("Search", 24) { MaxLength = 6 }).Sized(100, 40).At(200, 200)));
        field.Text = "hearts";
        field.BeginAnew();
        world.Input.Type("2048");
        world.Input.Type("!");
        world.Step(0.1);
        Assert.Equal("2048!", field.Text);
        world.Input.ChooseAll();
        world.Step(0.1);
        Assert.Equal("2048!", field.Chosen);
        world.Input.Press(Key.Left);
        world.Input.Type("_");
        world.Input.ChooseAll();
        world.Step(0.1);
        Assert.Equal("_2048!", field.Text);
        world.Input.Press(Key.Backspace);
        world.Step(0.1);
        Assert.Equal(("", ""), (field.Text, field.Chosen));
    }

    [Fact]
    public void The_focus_ends_with_its_scene_and_the_next_one_hears_the_keys()
    {
        TextField field = null!;
        var world = new World();
        var first = world.Open(new TestScene(stage => field = stage.Add(new TextField("Search")).Sized(100, 40)));
        world.Input.Focus = field;
        world.Close(first);
        world.Input.Press(Key.Left);
        world.Step(0.1);
        Assert.True(world.Input.Focus is null && world.Input.WasPressed(Key.Left));
    }

    [Fact]
    public void A_line_longer_than_its_field_follows_the_caret()
    {
        TextField field = null!;
        var world = new World();
        world.Open(new TestScene(stage => field = stage.Add(new TextField("Type", 24)).Sized(100, 40).At(200, 200)));
        var line = field.GetAllBelow<Label>().FirstOrDefault() ?? (Label)field.Children[0];
        field.Text = "a line that is much longer than this";
        Assert.Equal(100, line.X + line.Width, 6f);
        field.Press(Key.Home);
        Assert.Equal(0, line.X, 1f);
        field.Text = "short";
        Assert.Equal(0, line.X, 1f);
    }

    [Fact]
    public void A_centred_line_stays_in_the_middle_until_it_needs_all_the_room()
    {
        TextField field = null!;
        var world = new World();
        world.Open(new TestScene(stage => field = stage.Add(new TextField("", 24) { IsCentred = true }).Sized(100, 40).At(200, 200)));
        var line = (Label)field.Children[0];
        field.Text = "12";
        Assert.Equal(50, line.X + line.Width / 2, 1f);
        field.Text = "a line that is much longer than this";
        Assert.Equal(100, line.X + line.Width, 6f);
    }
}
