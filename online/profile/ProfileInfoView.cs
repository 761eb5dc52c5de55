namespace NewProfileMenu;

using IdentityAndSocial;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>Who the player is: face, name, country.</summary>
public sealed class ProfileInfoView : Node
{
    const float radius = 62;

    readonly Image profilePicImage = new(Faces.You.Picture, "Face"), countryFlagImage = new((Picture?)null, "Flag");
    readonly Label playernNameText = new("", 34, 800, Palette.Plum) { IsForeign = true, Fits = true, Align = Align.Left };
    readonly Label countryCodeText = Texts.QuietOnPaper("");

    public ProfileInfoView() : base("Player")
    {
        Size = new(664, 172);
        Add(new Panel().Fill());
        Add(profilePicImage).Sized(100, 100).At(90, 82);
        (profilePicImage.Clips, profilePicImage.ClipRadius) = (true, 50);
        Add(new Image("table/seat/ring-brass")).Sized(2 * radius, 2 * radius).At(90, 82);
        Add(playernNameText).Pivoted(0, 0.5f).Sized(460, 44).At(172, 58);
        Add(countryFlagImage).Sized(36, 36).At(190, 108);
        Add(countryCodeText).Pivoted(0, 0.5f).At(218, 108);
    }

    public Picture? profilePic { get => profilePicImage.Art; set => profilePicImage.Art = value ?? Faces.You.Picture; }
    public string playerName { get => playernNameText.Text; set => playernNameText.Text = value; }

    public string countryCode
    {
        get;
        set
        {
            field = value;
            string code = value.ToLowerInvariant();
            countryCodeText.Text = GetCountryName(code);
            countryFlagImage.Art = GetCountryFlag(code);
        }
    } = "";

    public static string GetCountryName(string lowerCode) => Country.Of(lowerCode).Name;
    public static Picture GetCountryFlag(string code) => Country.Of(code).Flag;
}
