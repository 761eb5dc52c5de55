namespace Zolo.Tests;

using Zolo.Engine;
using ZoloUI;

public class BoardGameTests
{
    readonly World world = new();

    T Host<T>(T component) where T : Component
    {
        world.Open(new Room(component));
        return component;
    }

    sealed class Room(Component component) : Scene
    {
        protected override void Build(Stage stage) => stage.Host(component);
    }

    [Fact]
    public void Nobody_gets_a_face_or_a_name_twice()
    {
        var avatars = Host(new AvatarManager());
        var all = Enumerable.Range(0, 16).Select(_ => avatars.GetAvatarProfile()).ToList();
        Assert.Equal(all.Count, all.DistinctBy(avatar => avatar.Pic).Count());
        Assert.Equal(all.Count, all.DistinctBy(avatar => avatar.Name).Count());
    }

    [Fact]
    public void A_newer_call_replaces_the_waiting_one_of_the_same_result_only()
    {
        var results = Host(new BoardGameGameOver());
        results.ShowWinMenu(2);
        results.ShowWinMenu(1);
        results.ShowLoseMenu(3);
        Assert.Equal("", At(0.9));
        Assert.Equal("You win!", At(0.2));
        results.HideAllMenu();
        Assert.Equal("", At(1.5));
        Assert.Equal("You lose", At(0.5));

        string At(double seconds)
        {
            world.Play(seconds);
            return string.Join(' ', results.Node.Children.Where(menu => menu is not Particles && menu.Active).Select(menu => menu.Name));
        }
    }

    [Fact]
    public void A_badge_on_the_right_is_the_mirror_of_one_on_the_left()
    {
        var badge = new BoardGameProfile("Player").Sized(600, 92);
        var face = badge.Find("Face")!;
        float left = face.X;
        badge.IsLeftSide(false);
        Assert.Equal(600 - left, face.X);
    }
}
