namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Texts;

/// <summary>How much the player has, in the corner to which coins fly.</summary>
sealed class Purse : Plate
{
    readonly Counter coins = new(12450, 26);
    readonly Image coin = new Image("table/chips/coin-1").Sized(64, 64).At(32, 29);

    public Purse()
    {
        Size = new(180, 58);
        Radius = 29;
        Add(coin);
        Add(coins.Sized(110, 34)).At(120, 29);
    }

    public System.Numerics.Vector2 Mouth => coin.CanvasCentre;

    public void Take(int more)
    {
        coins.Value += more;
        coin.Punch(0.12f, 0.2);
    }
}

/// <summary>What is read, typed and scrolled.</summary>
static class TextBlocks
{
    public static Node Texts()
    {
        var block = new Node();
        block.Add(Big("You win!", 54)).At(156, 30);
        block.Add(new Label("With a <b>word</b> in <color=#FFE07A>gold</color>, and the rest set in lines that fit",
            22, 500, Palette.Ivory) { Wraps = true }.Sized(306, 62)).At(156, 98);
        var field = block.Add(new Inset { Radius = 30 }.Sized(312, 60)).At(156, 184);
        field.Add(Sign("search", 28, Palette.Rose)).At(34, 30);
        field.Add(new TextField("Type here", 24).Sized(236, 56)).At(180, 30);
        return block;
    }

    public static Node List()
    {
        string[] names = ["Olive", "Bruno", "Tara", "Milo", "Suri", "Otto", "Ines"], faces = ["fox", "panda", "tiger", "owl", "elephant", "lion", "rabbit"];
        var rows = new Column(8, 12) { FitsContent = true }.Sized(312, 100);
        for (int i = 0; i < names.Length; i++)
        {
            var row = rows.Add(new Plate { IsSelfContained = true }.Sized(284, 60));
            row.Add(new Image("hub/faces/" + faces[i]).Sized(46, 46)).At(38, 30);
            row.Add(new Label(names[i], 22, 700)).Pivoted(0, 0.5f).At(76, 30);
            row.Add(new Counter(3120 - i * 270, 22) { Align = Align.Right }.Sized(90, 30)).At(218, 30);
        }
        var block = new Inset { Radius = 28 };
        block.Add(new ScrollView(rows) { ClipRadius = 26 }.Fill(2, 2, 2, 2));
        return block;
    }
}
