namespace Rummy;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Who the match is played against. Every deal opens the table anew, so face and name wait beside the totals for the next one.</summary>
static class Rival
{
    const string faceKey = "rummyRivalFace", nameKey = "rummyRivalName";

    public static void Keep(AvatarUI seat)
    {
        Preferences.SetText(faceKey, Faces.All.FirstOrDefault(face => face.Picture == seat.AvatarImage!.Art)?.Name ?? "");
        Preferences.SetText(nameKey, seat.AvatarName!.Text);
        Preferences.SaveAside();
    }

    /// <summary>Seats the rival of the last deal again; a new match has a new one, and a match for coins its own.</summary>
    public static void TakeSeat(AvatarUI seat)
    {
        string face = Preferences.GetText(faceKey, ""), name = Preferences.GetText(nameKey, "");
        Preferences.Delete(faceKey);
        Preferences.Delete(nameKey);
        if (ServerManager.Instance?.MatchInfo is not null || Faces.All.FirstOrDefault(one => one.Name == face) is not { } known) return;
        seat.AvatarImage!.Art = known.Picture;
        seat.SetName(name);
    }
}
