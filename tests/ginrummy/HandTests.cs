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
    [InlineData(1280, 720, "5 1 4 1 3")]
    [InlineData(720, 1280, "3 3 3 3 2")]
    [InlineData(720, 1280, "13")]
    public void A_card_takes_the_place_of_the_one_it_is_dropped_on(int width, int height, string sizes)
    {
        using var table = new GameTable(new Game { Id = "12", GameSceneOrientation = Orientation.Any,
            GameScenes = [new SceneReference("hand_game_scene", static () => new Table())] });
        table.World.Screen.Resize(width, height);
        var hand = ((Table)table.Scene).Hand;
        var groups = sizes.Split(' ').Select(static (size, group) => Enumerable.Range(group > 3 ? 8 : 1, int.Parse(size))
            .Select(value => (ICard)RummyCard.Of(HandOrder.Suits[group % 4], value)).ToList()).ToList();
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
                        var (start, end) = (Visible(others: group, card), Visible(others, other));
                        if (Vector2.Distance(start, end) < 30) continue;   // that was a click
                        table.Drag(start, end);
                        // Groups are counted without the card. In another one it may also come to lie behind the card there.
                        int there = group.Count == 1 && to > from ? to - 1 : to;
                        Assert.Contains(moved, ((int, int)[])[(there, place), (there, from == to ? place : place + 1)]);
                    }

        // A click that slides over the edge, and a card that lay alone and is laid back there.
        moved = (-1, -1);
        hand.Choose(groups[0][0]);
        foreach (var group in groups)
        {
            var edge = hand.ViewOf(group[0]).CanvasCentre - hand.Scale * new Vector2(GroupedHand.CardWidth / 2 - 50, 60);
            table.Drag(edge, edge + new Vector2(20, 0));
            if (group.Count == 1) table.Drag(edge, edge + new Vector2(-30, 40));
        }
        Assert.Equal((-1, -1), moved);
        Assert.Single(hand.Chosen);

        // The hand is laid anew under a held card, as when the player's time runs out.
        var held = hand.ViewOf(groups[0][0]).CanvasCentre - hand.Scale * new Vector2(GroupedHand.CardWidth / 2 - 20, 0);
        table.World.Input.Down(0, held.X, held.Y);
        table.World.Input.Move(0, held.X + 20, held.Y);
        table.World.Play(0.1);
        hand.Lay([[.. groups.SelectMany(static group => group).Reverse()]], []);
        table.World.Input.Up(0, held.X + 20, held.Y);
        table.World.Play(0.1);
        Assert.Equal((-1, -1), moved);
        hand.Lay(groups, []);

        // Anywhere on what shows of a card from under the next one.
        Vector2 Visible(List<ICard> others, ICard card)
        {
            var view = hand.ViewOf(card);
            float next = card == others[^1] ? GroupedHand.CardWidth : hand.ViewOf(others[others.IndexOf(card) + 1]).X - view.X;
            return view.CanvasCentre + hand.Scale * new Vector2(next * random.NextSingle() - GroupedHand.CardWidth / 2, 80 * (2 * random.NextSingle() - 1));
        }
    }
}
