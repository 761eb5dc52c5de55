using Zolo.Engine;

namespace ZoloUI;

/// <summary>A face, and which kind of name goes with it.</summary>
public sealed record AvatarData(Picture avatar, bool isMale);

/// <summary>Everybody who may sit at a table as a computer player.</summary>
public static class People
{
    static readonly string[] women =
    [
        "panda", "owl", "rabbit", "cat", "koala", "deer", "woman-braid", "woman-headscarf", "woman-curls", "woman-bob", "woman-headwrap",
        "woman-silver-bun", "woman-flower", "woman-blonde", "woman-ginger", "woman-grey-curls", "woman-garland",
    ];

    static readonly string[] men =
    [
        "tiger", "elephant", "lion", "frog", "horse", "snake", "dog", "monkey", "penguin", "parrot", "peacock", "man-turban", "man-topi",
        "man-quiff", "man-headcloth", "man-headphones", "man-white-beard", "man-glasses", "man-moustache", "man-beanie", "man-bow-tie", "man-top-knot",
    ];

    /// <summary>The player at this screen, until there is a picture of their own.</summary>
    public static Picture You => Face("fox");

    public static IEnumerable<AvatarData> Faces => [.. women.Select(name => new AvatarData(Face(name), false)), .. men.Select(name => new AvatarData(Face(name), true))];

    public static readonly IReadOnlyList<string> FemaleNames =
    [
        "Aisha", "Amara", "Anika", "Bella", "Carmen", "Diya", "Elena", "Farah", "Grace", "Hana", "Ines", "Jaya", "Kavya", "Lina", "Maya",
        "Nadia", "Olive", "Priya", "Rosa", "Sofia", "Tara", "Uma", "Vera", "Yuki", "Zara",
    ];

    public static readonly IReadOnlyList<string> MaleNames =
    [
        "Adam", "Amir", "Arjun", "Bruno", "Carlos", "Dev", "Eli", "Felix", "Gabriel", "Hamza", "Ivan", "Jamal", "Kabir", "Leo", "Marco",
        "Nico", "Omar", "Pavel", "Rahul", "Sami", "Tariq", "Victor", "Yusuf", "Zain",
    ];

    static Picture Face(string name) => Pictures.Get("hub/faces/" + name);
}
