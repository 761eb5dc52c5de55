namespace PavrikImproved;

using Zolo.Engine;

/// <summary>Who plays: the player's stored name and picture, and the opponent of this game.</summary>
public sealed class PVI_Profile : Component
{
    const string nameKey = "PavrikGold_clientname", pictureKey = "PavrikGold_clientpic";

    public static PVI_Profile? instance => World.Published<PVI_Profile>();

    /// <summary>Those that a player can choose from.</summary>
    public required IReadOnlyList<Picture> profilePics { get; init; }

    public Action<Picture>? OnSyncProfilePic { get; set; }
    public Action<string>? OnSyncProfileName { get; set; }

    public Picture? opponentPic { get; set; }
    public string opponentName { get; set; } = "Mr.Whateverfine";

    public string ClientName
    {
        get => Preferences.GetText(nameKey, "You");
        set
        {
            Preferences.SetText(nameKey, value);
            OnSyncProfileName?.Invoke(ClientName);
        }
    }

    public int ClientPicIndex
    {
        get => Math.Clamp(Preferences.GetInt(pictureKey, 0), 0, profilePics.Count - 1);
        set
        {
            Preferences.SetInt(pictureKey, Math.Clamp(value, 0, profilePics.Count - 1));
            OnSyncProfilePic?.Invoke(ClientPic);
        }
    }

    public Picture ClientPic => profilePics[ClientPicIndex];

    protected override void Awake()
    {
        Publish();
        opponentPic = profilePics[^1];
    }

    protected override void Start()
    {
        ClientName = ClientName;
        ClientPicIndex = ClientPicIndex;
    }
}
