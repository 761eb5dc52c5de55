using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Hands out computer players one by one, each with a name and the address of a picture. At most one of them is a woman.</summary>
public sealed class BotProfileMP : Component
{
    const int malePictures = 82, femalePictures = 51;
    const double maleShare = 0.7;

    readonly HashSet<string> players = [];
    readonly HashSet<int> imageIndex = [];
    bool girlPresent;

    public static BotProfileMP? instance => World.Published<BotProfileMP>();

    /// <summary>The folder that serves the pictures; a setting of the release.</summary>
    public string PictureAddress { get; init; } = "";

    public IReadOnlyList<UINameSlot> AllNames { get; init; } =
        [.. Faces.MaleNames.Select(static name => new UINameSlot(name, true)), .. Faces.FemaleNames.Select(static name => new UINameSlot(name, false))];

    protected override void Awake() => Publish();

    public (string Name, string Picture) GetRandomProfileMP()
    {
        bool male = World.Random.NextDouble() < maleShare || girlPresent;
        girlPresent |= !male;
        // The last name of a list is never handed out.
        string name = Draw(GetAllNamesByGender(male)[..^1], players);
        int number = Draw([.. Enumerable.Range(1, male ? malePictures : femalePictures)], imageIndex);
        string kind = male ? "male" : "female";
        return (name, $"{PictureAddress}{kind}/{kind}_image_{number}.jpg");
    }

    /// <summary>One that has not been handed out; when all have, they begin again.</summary>
    T Draw<T>(List<T> all, HashSet<T> used)
    {
        var free = all.FindAll(item => !used.Contains(item));
        var drawn = free.Count > 0 ? free[World.Random.Next(free.Count)] : all[World.Random.Next(all.Count)];
        used.Add(drawn);
        return drawn;
    }

    public List<string> GetAllNamesByGender(bool _isMale) => [.. AllNames.Where(slot => slot.isMale == _isMale).Select(static slot => slot.name)];
}
