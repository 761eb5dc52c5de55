using System.Globalization;
using IdentityAndSocial;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A row of a leaderboard.</summary>
public sealed class LbPlayerInfoView : Node
{
    readonly Image profilePicImage = new((Picture?)null, "Face");
    readonly Label playernNameText = new("", 24, 700, Palette.Plum) { IsForeign = true, Longest = 330 }, totalwinText = new("", 30, 800, Palette.Plum), rankText = new("", 30, 800, Palette.Plum);

    public LbPlayerInfoView() : base("Row")
    {
        Size = new(664, 80);
        Add(rankText).At(52, 40);
        Add(profilePicImage).Sized(60, 60).At(126, 40);
        Add(playernNameText).Pivoted(0, 0.5f).At(174, 40);
        Add(totalwinText).Pivoted(1, 0.5f).At(592, 40);
        Add(Texts.Sign("trophy", 32, Palette.Mauve)).At(620, 40);
    }

    public string playerName { get => playernNameText.Text; set => playernNameText.Text = value; }
    public int win { get; set { field = value; totalwinText.Text = value.ToString(CultureInfo.InvariantCulture); } }
    public int rank { get; set { field = value; rankText.Text = value.ToString(CultureInfo.InvariantCulture); } }

    public string? profilePicLink
    {
        get;
        set
        {
            field = value;
            profilePicImage.Art = null;
            if (value is not { Length: > 5 }) return;
            // A slow answer may find the row with somebody else.
            GetSpriteFromUrl(value, picture => { if (profilePicLink == value && !IsDestroyed) profilePicImage.Art = picture; });
        }
    }

    static void GetSpriteFromUrl(string url, Action<Picture?> callback) => TrovServer.WebRequest.GetSprite(url, callback);

    public void DataReset()
    {
        Active = false;
        profilePicLink = null;
        playerName = totalwinText.Text = rankText.Text = "";
    }
}
