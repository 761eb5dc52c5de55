namespace Zolo.GinRummy.Tests;

using System.Numerics;
using FENNIK_KIT;
using global::Rummy;
using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.GameManagementSystem;
using Game = ZoloKit.GameManagementSystem.Game;

/// <summary>The hand of both rummy games, on an empty table.</summary>
public class HandTests
{
    sealed class Table : Scene
    {
        public readonly GroupedHand Hand = new();

        public override Orientation Orientation => Orientation.Any;

        protected override void Build(Stage stage)
        {
            stage.Attach(new RummyCardBuilder());
            stage.Add(Hand);
        }
    }

    [Theory]
    [InlineData(1280, 720, "10")]
    [InlineData(1280, 720, "3 5 2 4")]
    [InlineData(720, 1280, "3 4 3")]
    public void A_card_takes_the_place_of_the_one_it_is_dropped_on(int width, int height, string sizes)
    {
        using var table = new GameTable(new Game { Id = "12", GameSceneOrientation = Orientation.Any, GameScenes = [new SceneReference("hand_game_scene", static () => new Table())] });
        table.World.Screen.Resize(width, height);
        var hand = ((Table)table.Scene).Hand;
        var groups = sizes.Split(' ').Select(static (size, group) => Enumerable.Range(1, int.Parse(size)).Select(value => (ICard)RummyCard.Of(HandOrder.Suits[group], value)).ToList()).ToList();
        foreach (var card in groups.SelectMany(static group => group)) hand.Take(card, CardBuilder.instance!.BuildCard(card, hand));
        hand.Lay(groups, []);
        table.World.Play(1);
        (int, int) moved = default;
        hand.CardMoved = (_, group, place) =>
        {
            moved = (group, place);
            hand.Lay(groups, []);
        };

        var random = new Random(1);
        foreach (var (from, group) in groups.Index())
            foreach (var card in group)
                foreach (var (to, others) in groups.Index())
                    foreach (var (place, other) in others.Index())
                    {
                        if (other == card) continue;
                        table.Drag(Visible(others: group, card), Visible(others, other));
                        // Beside another group's card it may also come to lie behind it.
                        Assert.Contains(moved, ((int, int)[])[(to, place), (to, from == to ? place : place + 1)]);
                    }

        // Anywhere on what shows of a card from under the next one.
        Vector2 Visible(List<ICard> others, ICard card)
        {
            var view = hand.ViewOf(card);
            float next = card == others[^1] ? GroupedHand.CardWidth : hand.ViewOf(others[others.IndexOf(card) + 1]).X - view.X;
            return view.CanvasCentre + hand.Scale * new Vector2(next * random.NextSingle() - GroupedHand.CardWidth / 2, 80 * (2 * random.NextSingle() - 1));
        }
    }
}
