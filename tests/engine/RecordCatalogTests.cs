namespace Zolo.Tests;

using System.Text;
using Zolo.Engine;

public class RecordCatalogTests
{
    interface ICard { }
    enum Suit { Club, Heart = 2 }
    sealed class Card : ICard { public Suit Suit; public int Value; }
    struct Bet { public Suit On; public int Chips; }
    sealed class Trick { public Dictionary<int, List<ICard>> Played = []; public int Winner = -1; }
    sealed class Match
    {
        public string Name = "";
        public float[] Scores = [];
        public List<string?> Notes = [];
        public List<Trick> Tricks = [];
        public List<Bet> Bets = [];
        public Dictionary<string, bool> Flags = [];
        public Card? Trump;
        public Match? Self;
        public int Secret { get; set; } = 3;
    }

    static RecordCatalog Catalog => new RecordCatalog()
        .Add<ICard>("Kit.ICard", "Kit").Add<Suit>("Kit.Suit", "Suits").Add<Card>("Kit.Card", "Kit").Add<Bet>("Games.Match+Bet", "Games")
        .Add<Trick>("Kit.Trick", "Kit").Add<Match>("Games.Match", "Games");

    [Fact]
    public void Nesting_order_and_identity_are_kept()
    {
        var ace = new Card { Suit = Suit.Heart, Value = 14 };
        var match = new Match
        {
            Name = "चार", Scores = [1.5f, -2], Notes = ["a", null, "a"], Trump = ace, Secret = 9,
            Tricks = [new Trick { Played = { [3] = [ace], [0] = [new Card { Value = 2 }, ace] }, Winner = 3 }, new Trick()],
            Bets = [new Bet { On = Suit.Heart, Chips = 5 }, new Bet { Chips = 6 }],
            Flags = Enumerable.Range(0, 30).ToDictionary(i => "k" + i, i => i % 2 == 0),
        };
        match.Self = match;
        var read = Catalog.Read<Match>(Catalog.Write(match))!;
        Assert.Equal((match.Name, 9, 2), (read.Name, read.Secret, read.Tricks.Count));
        Assert.Equal(match.Scores, read.Scores);
        Assert.Equal(match.Notes, read.Notes);
        Assert.Equal(match.Flags, read.Flags);
        Assert.Equal(match.Bets, read.Bets);
        Assert.Equal([3, 0], read.Tricks[0].Played.Keys);
        Assert.Same(read, read.Self);
        Assert.Same(read.Trump, read.Tricks[0].Played[3][0]);
        Assert.Same(read.Trump, read.Tricks[0].Played[0][1]);
        Assert.Equal((Suit.Heart, 14), (read.Trump!.Suit, read.Trump.Value));
        Assert.Equal([14, 2], Catalog.Read<Card[]>(Catalog.Write(new[] { ace, new Card { Value = 2 } }))!.Select(card => card.Value));
    }

    [Fact]
    public void What_the_catalogue_lacks_is_never_created()
    {
        byte[] file = new RecordCatalog().Add<Card>("Evil.Thing", "Evil").Add<Suit>("Kit.Suit", "Kit").Write(new Card());
        Assert.ThrowsAny<Exception>(() => Catalog.Read<Card>(file));
        Assert.ThrowsAny<Exception>(() => Catalog.Read<Trick>(Catalog.Write(new Card())));
    }

    /// <summary>A broken disk writes anything: that may end in a refusal, never in a crash, a hang or half a record.</summary>
    [Fact]
    public void A_damaged_file_is_refused_or_read_but_nothing_worse()
    {
        byte[] whole = Catalog.Write(new Match { Tricks = [new Trick { Played = { [0] = [new Card()] } }], Flags = { ["a"] = true } });
        for (int length = 0; length < whole.Length; length += 7) Assert.ThrowsAny<Exception>(() => Catalog.Read<Match>(whole[..length]));
        var random = new Random(3);
        for (int round = 0; round < 2000; round++)
        {
            byte[] broken = [.. whole];
            broken[random.Next(broken.Length)] = (byte)random.Next(256);
            _ = Record.Exception(() => Catalog.Read<Match>(broken));
        }
    }

    sealed class Store
    {
        public Dictionary<string, int> Numbers = [];
        public Dictionary<string, string?> Texts = [];
        public List<int>? Levels = [];
        public int Added = 7;
    }

    /// <summary>
    /// Installed programs have written such files in their own way: objects follow later, maps share a comparer, pairs bear
    /// negative numbers, lists have room to spare. Put together here by hand after the published format.
    /// </summary>
    [Fact]
    public void A_file_of_an_earlier_installation_is_read()
    {
        const string core = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089", generic = "System.Collections.Generic.";
        const string text = $"[System.String, {core}]", number = $"[System.Int32, {core}]";
        const string comparer = $"{generic}GenericEqualityComparer`1[{text}]", list = $"{generic}List`1[{number}]";
        const string numbers = $"{generic}Dictionary`2[{text},{number}]", texts = $"{generic}Dictionary`2[{text},{text}]";
        const string numberPair = $"{generic}KeyValuePair`2[{text},{number}]";
        const byte system = 3, plain = 0, int32 = 8, reference = 9;

        byte[] file = Bytes(
            (byte)0, 1, -1, 1, 0,
            (byte)12, 2, "Old.Library, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",
            (byte)5, 1, "Old.Store", 3, "Numbers", "Texts", "Levels", system, system, system, numbers, texts, list, 2,
            reference, 3, reference, 4, reference, 5,
            (byte)4, 3, numbers, 4, "Version", "Comparer", "HashSize", "KeyValuePairs", plain, system, plain, system, int32, comparer, int32, numberPair + "[]",
            2, reference, 6, 3, reference, 7,
            (byte)4, 4, texts, 3, "Version", "Comparer", "HashSize", plain, system, plain, int32, comparer, int32,
            0, reference, 6, 0,
            (byte)4, 5, list, 3, "_items", "_size", "_version", (byte)7, plain, plain, int32, int32, int32,
            reference, 8, 3, 3,
            (byte)4, 6, comparer, 0,
            (byte)7, 7, (byte)0, 1, 2, system, numberPair,
            (byte)4, -9, numberPair, 2, "key", "value", (byte)1, plain, int32, (byte)6, 10, "ClientPlayer", 2500,
            (byte)1, -11, -9, (byte)6, 12, "bubble_level", 4,
            (byte)15, 8, 4, int32, 10, 20, 30, 0,
            (byte)11);

        var store = new RecordCatalog().Add<Store>("Old.Store", "Old.Library").Read<Store>(file)!;
        Assert.Equal(new() { ["ClientPlayer"] = 2500, ["bubble_level"] = 4 }, store.Numbers);
        Assert.Empty(store.Texts);
        Assert.Equal([10, 20, 30], store.Levels);
        Assert.Equal(7, store.Added);   // a member that the file does not know keeps the value of a new record
    }

    class Purse { public int Gold { get; set; } }
    sealed class DeepPurse : Purse { public int Silver = 3; }

    /// <summary>The class that declares a member may have had another name, or none of its own.</summary>
    [Theory]
    [InlineData("<Gold>k__BackingField", 7), InlineData("Purse+<Gold>k__BackingField", 7), InlineData("LongGone`1+<Gold>k__BackingField", 7)]
    [InlineData("Purse+<Gems>k__BackingField", null)]
    public void Members_are_known_by_their_own_names_and_a_record_of_strangers_is_damaged(string member, int? gold)
    {
        byte[] file = Bytes((byte)0, 1, -1, 1, 0, (byte)12, 2, "Old", (byte)5, 1, "Old.Purse", 1, member, (byte)0, (byte)8, 2, 7, (byte)11);
        var catalog = new RecordCatalog().Add<DeepPurse>("Old.Purse", "Old");
        if (gold is null) Assert.ThrowsAny<Exception>(() => catalog.Read<DeepPurse>(file));
        else Assert.Equal((gold, 3), (catalog.Read<DeepPurse>(file)!.Gold, catalog.Read<DeepPurse>(file)!.Silver));
        Assert.DoesNotContain("Purse+", Encoding.UTF8.GetString(catalog.Write(new DeepPurse())));
    }

    static byte[] Bytes(params object[] parts)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        foreach (object part in parts)
            switch (part)
            {
                case byte value: writer.Write(value); break;
                case int value: writer.Write(value); break;
                case string value: writer.Write(value); break;
            }
        return stream.ToArray();
    }
}
