namespace ZoloUI;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>A face, and which kind of name goes with it.</summary>
public sealed record AvatarData(Picture avatar, bool isMale);

public sealed record AvatarProfile(string Name, Picture Pic);

/// <summary>Hands out faces and names to computer players; as long as a scene lives nobody gets the same twice.</summary>
public sealed class AvatarManager : Component
{
    public static AvatarManager? Instance => World.Published<AvatarManager>();

    public List<AvatarData> UIAvatarList { get; init; } = [.. Faces.All.Select(static face => new AvatarData(face.Picture, face.IsMale))];
    public List<string> maleNames { get; init; } = [.. Faces.MaleNames];
    public List<string> femaleNames { get; init; } = [.. Faces.FemaleNames];

    protected override void Awake() => Publish();

    public AvatarProfile GetAvatarProfile()
    {
        var avatar = Take(UIAvatarList);
        return new(GetAvatarName(avatar.isMale), avatar.avatar);
    }

    /// <summary>Any face; it may come again.</summary>
    public Picture GetAvatarSprite() => UIAvatarList[World.Random.Next(UIAvatarList.Count)].avatar;

    public string GetAvatarName(bool isMale) => Take(isMale ? maleNames : femaleNames);

    T Take<T>(List<T> list)
    {
        int index = World.Random.Next(list.Count);
        var taken = list[index];
        list.RemoveAt(index);
        return taken;
    }

    // ---- given

    /// <summary>The player who is signed in; nothing for a guest.</summary>
    public AvatarProfile? GetUserSocialProfile() =>
        OnlineServices.Current.Profile is { IsProfileReady: true } profile ? new(profile.DisplayName, OnlineServices.OwnFace) : null;
}
