namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;

/// <summary>A face for a seat.</summary>
public sealed record Face(string Name, bool IsMale)
{
    public Picture Picture => Pictures.Get("hub/faces/" + Name);
}

/// <summary>The one catalogue of faces and names that computer players are given; every table draws from it.</summary>
public static class Faces
{
    /// <summary>The player of this device, while there is no picture of their own.</summary>
    public static Face You { get; } = new("fox", true);

    public static IReadOnlyList<Face> All { get; } =
    [
        new("panda", true), new("tiger", true), new("owl", false), new("elephant", false), new("lion", true), new("rabbit", false),
        new("frog", true), new("horse", true), new("cat", false), new("dog", true), new("monkey", true), new("penguin", true),
        new("parrot", false), new("koala", false), new("peacock", true), new("deer", false),
        new("woman-braid", false), new("man-turban", true), new("woman-headscarf", false), new("woman-curls", false),
        new("woman-bob", false), new("man-topi", true), new("woman-headwrap", false), new("woman-silver-bun", false),
        new("woman-flower", false), new("woman-blonde", false), new("woman-ginger", false), new("woman-grey-curls", false),
        new("woman-garland", false), new("man-quiff", true), new("man-headcloth", true), new("man-headphones", true),
        new("man-white-beard", true), new("man-glasses", true), new("man-moustache", true), new("man-beanie", true),
        new("man-bow-tie", true), new("man-top-knot", true),
    ];

    public static IReadOnlyList<string> MaleNames { get; } =
    [
        "Aarav", "Arjun", "Bikram", "Dev", "Eli", "Farid", "Hari", "Ishaan", "Jonas", "Kabir", "Kiran", "Leo", "Luca", "Manoj", "Milan",
        "Nabin", "Omar", "Pim", "Rohan", "Sameer", "Suraj", "Tomas", "Vikram", "Yusuf", "Zane",
    ];

    public static IReadOnlyList<string> FemaleNames { get; } =
    [
        "Aisha", "Anika", "Asha", "Bela", "Dia", "Elena", "Fern", "Gita", "Hana", "Ines", "Kavya", "Lila", "Maya", "Mira", "Nina",
        "Olive", "Pooja", "Rani", "Sara", "Sita", "Tara", "Uma", "Vera", "Yara", "Zoe",
    ];
}
