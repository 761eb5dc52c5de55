using System.Numerics;
using Zolo.Engine;

/// <summary>Where the score stands beside a face.</summary>
public enum ProfileViewOptions { NONE, SIDE_BY_SIDE, TOP_DOWN }

/// <summary>The still part of a seat: picture, ring, name and score. A table with a seat view of its own sets the parts.</summary>
public class AvatarUI : Component
{
    public Image? AvatarImage { get; init; }
    public Image? BorderImage { get; init; }
    public Label? AvatarName { get; init; }
    public Label? ScoreText { get; init; }
    /// <summary>What is hidden with the score; the score's parent when it is not given.</summary>
    public Node? ScoreBox { get; init; }
    /// <summary>The plate under name and score; it goes when both are empty.</summary>
    public Node? Plate { get; init; }
    public Node? ParticleObj { get; init; }
    public Vector2? SidePanelPosition { get; init; }
    public Vector2? TopDownPosition { get; init; }
    public int avatarIndex { get; set; }

    Node? scoreBox => ScoreBox ?? ScoreText?.Parent;

    public virtual Image? GetProfilePicImage() => AvatarImage;
    public virtual Label? GetScoreText() => ScoreText;

    public virtual void HideProfilePic() => ShowPicture(false);
    public virtual void ShowProfilePic() => ShowPicture(true);

    void ShowPicture(bool shown)
    {
        if (AvatarImage is not null) AvatarImage.Active = shown;
        if (BorderImage is not null) BorderImage.Active = shown;
    }

    public virtual void SetName(string name)
    {
        if (AvatarName is not null)
        {
            AvatarName.IsForeign = true;
            AvatarName.Text = name;
        }
        FitPlate();
    }

    public virtual void SetScoreboxView(ProfileViewOptions _option)
    {
        if (scoreBox is not { } box) return;
        box.Active = true;
        var place = _option switch { ProfileViewOptions.SIDE_BY_SIDE => SidePanelPosition, ProfileViewOptions.TOP_DOWN => TopDownPosition, _ => null };
        if (place is { } given) box.Position = given;
        FitPlate();
    }

    public virtual void HideScorePanel()
    {
        if (scoreBox is { } box) box.Active = false;
        FitPlate();
    }

    void FitPlate()
    {
        if (Plate is null || AvatarName is null) return;
        bool named = AvatarName.Text.Length > 0, scored = scoreBox is { Active: true };
        Plate.Active = named || scored;
        Plate.Height = named && scored ? 60 : 36;
        AvatarName.Y = 18;
        if (scoreBox is { } box && box.Parent == Plate) box.Y = named ? 42 : 18;
    }

    public virtual void SetParticle(bool _state)
    {
        if (ParticleObj is null) return;
        ParticleObj.Active = false;   // one that still shows begins afresh
        ParticleObj.Active = _state;
    }

    // ---- given

    public virtual Label? GetAvatarText() => AvatarName;
}
