using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>One seat of a table: where it stands and what it shows.</summary>
public sealed class UIProfileSlot(Node slotPosition)
{
    public Node slotPosition { get; } = slotPosition;
    public ProfileViewOptions profileViewOption { get; init; }
    public bool ShowName { get; init; } = true;
    public bool ShowScore { get; init; } = true;
    public bool ShowProfilePic { get; init; } = true;
}

/// <summary>A picture of the catalogue, with the gender by which its name is chosen.</summary>
public sealed record UIAvatarSlot(Picture avatar, bool isMale)
{
    // ---- given

    public Picture GetAvatarSprite() => avatar;
    public bool IsMale() => isMale;
}

public sealed record UINameSlot(string name, bool isMale)
{
    // ---- given

    public string GetName() => name;
    public bool IsMale() => isMale;
}

/// <summary>What was drawn for one seat; -1 is the player's own.</summary>
public sealed record ProfileUI(int _avatarIndex = -1, int _nameIndex = -1)
{
    public int GetAvatarIndex() => _avatarIndex;
    public int GetNameIndex() => _nameIndex;
}

/// <summary>
/// Gives every seat of a table a face, a name and a score. Faces and names never repeat at one table; in an online match
/// the match's own players sit there.
/// </summary>
public class ProfileLoader : Component
{
    const string noScore = "----";

    public static ProfileLoader? instance => World.Published<ProfileLoader>();

    /// <summary>Seat views must be there before the game's seats ask for them.</summary>
    public override int Order => -10;

    public required IReadOnlyList<UIProfileSlot> ProfileSlots { get; init; }

    /// <summary>Makes the view of a seat; it must carry an <see cref="AvatarUI"/>.</summary>
    public Func<int, Node> AvatarPrefab { get; init; } = static _ => new SeatView();

    /// <summary>Seat 0 is the player of this device, with a face and a name that nobody else gets; off where only others play.</summary>
    public bool HasPlayer { get; init; } = true;

    public Picture PlayerFace { get; init; } = Faces.You.Picture;
    public string PlayerName { get; init; } = "You";

    public IReadOnlyList<UIAvatarSlot> AllAvatars { get; init; } = [.. Faces.All.Select(static face => new UIAvatarSlot(face.Picture, face.IsMale))];
    public IReadOnlyList<UINameSlot> AllNames { get; init; } =
        [.. Faces.MaleNames.Select(static name => new UINameSlot(name, true)), .. Faces.FemaleNames.Select(static name => new UINameSlot(name, false))];

    public List<ProfileUI> allProfiles { get; } = [];
    public List<AvatarUI> allAvatarUIs { get; } = [];

    static List<GamePlayer> Online => ServerManager.Instance?.GetGamePlayers() ?? [];

    protected override void Awake()
    {
        Publish();
        MakeProfiles(ProfileSlots.Count);
        LoadAllProfiles();
    }

    /// <summary>Draws new faces and names for so many seats.</summary>
    public void MakeProfiles(int count)
    {
        allProfiles.Clear();
        var avatars = Enumerable.Range(0, AllAvatars.Count).ToList();
        var names = new[] { GetAllNamesByGender(false), GetAllNamesByGender(true) };
        Randomize(avatars);
        var next = new int[2];
        for (int gender = 0; gender < 2; gender++)
        {
            Randomize(names[gender]);
            next[gender] = World.Random.Next(Math.Max(1, names[gender].Count));
        }
        if (HasPlayer) allProfiles.Add(new ProfileUI());
        for (int seat = allProfiles.Count; seat < count; seat++)
        {
            int avatar = avatars[seat % avatars.Count], gender = AllAvatars[avatar].isMale ? 1 : 0;
            allProfiles.Add(new ProfileUI(avatar, names[gender][next[gender]++ % names[gender].Count]));
        }
    }

    /// <summary>Makes the view of every seat and fills it.</summary>
    public void LoadAllProfiles()
    {
        bool online = Online.Count > 0;
        Log.Info("LoadAllProfiles Count  : " + Online.Count);
        for (int seat = 0; seat < ProfileSlots.Count; seat++)
        {
            var slot = ProfileSlots[seat];
            var view = slot.slotPosition.Add(AvatarPrefab(seat));
            var avatar = view.GetBelow<AvatarUI>() ?? throw new InvalidOperationException("A seat view needs an AvatarUI.");
            avatar.avatarIndex = seat;
            if (!slot.ShowProfilePic) avatar.HideProfilePic();
            else if (avatar.GetProfilePicImage() is { } image) image.Art = GetProfilePicByIndex(seat);
            avatar.SetName(online || slot.ShowName ? GetNameByIndex(seat) : "");
            if (slot.ShowScore)
            {
                avatar.SetScoreboxView(slot.profileViewOption);
                if (avatar.GetScoreText() is { } score) score.Text = noScore;
            }
            else avatar.HideScorePanel();
            allAvatarUIs.Add(avatar);
        }
    }

    public Picture? GetProfilePicByIndex(int _i) =>
        Online.ElementAtOrDefault(_i)?.PlayerPicture ?? GetSpriteInAllAvatarsByIndex(allProfiles[_i].GetAvatarIndex());
    public string GetNameByIndex(int _i) =>
        Online.ElementAtOrDefault(_i) is { } player
            ? player.PlayerName
            : allProfiles[_i].GetNameIndex() is >= 0 and var name ? AllNames[name].name : PlayerName;

    public void UpdateScore(int playerIndex, int score)
    {
        if (allAvatarUIs[playerIndex].GetScoreText() is { } text) text.Text = score.ToString("N0", CultureInfo.InvariantCulture);
    }

    public void AnimateScore(int playerIndex)
    {
        if (allAvatarUIs[playerIndex].GetScoreText() is not { } text) return;
        text.FinishMotion();
        text.Punch(0.3f);
    }

    public Picture? GetSpriteInAllAvatarsByIndex(int _i) => _i < 0 ? PlayerFace : AllAvatars.ElementAtOrDefault(_i)?.avatar;
    public int GetPictureIndexInAllAvatars(int _i) => _i < allProfiles.Count ? allProfiles[_i].GetAvatarIndex() : -1;
    public Node GetHolderByIndex(int index) => ProfileSlots[index].slotPosition;
    /// <summary>On the canvas.</summary>
    public Vector2 GetProfilePicWorldPosByIndex(int _i) => allAvatarUIs[_i].GetProfilePicImage()?.CanvasCentre ?? GetHolderByIndex(_i).CanvasCentre;

    public List<int> GetAllNamesByGender(bool _isMale) => [.. Enumerable.Range(0, AllNames.Count).Where(index => AllNames[index].isMale == _isMale)];

    /// <summary>Shuffles so that nothing stays where it was.</summary>
    public void Randomize<T>(List<T> arrayElements)
    {
        for (int i = arrayElements.Count - 1; i >= 1; i--)
        {
            int j = World.Random.Next(i);
            (arrayElements[i], arrayElements[j]) = (arrayElements[j], arrayElements[i]);
        }
    }

    // ---- given

    public void AddToScore(int pIndex, int scoreToAdd)
    {
        if (!int.TryParse(allAvatarUIs[pIndex].GetScoreText()?.Text, NumberStyles.Number, CultureInfo.InvariantCulture, out int score))
        {
            Log.Error("Cannot convert score from ui.");
            return;
        }
        UpdateScore(pIndex, score + scoreToAdd);
        AnimateScore(pIndex);
    }

    public void HideProfilePicByIndex(int _i) => allAvatarUIs[_i].HideProfilePic();
    public void ShowProfilePicByIndex(int _i) => allAvatarUIs[_i].ShowProfilePic();
    public Vector2 GetProfilePicPosByIndex(int _i) => allAvatarUIs[_i].GetProfilePicImage()?.Position ?? default;
}
