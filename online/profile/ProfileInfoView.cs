namespace NewProfileMenu;

using IdentityAndSocial;
using TrovServer;
using Zolo.Engine;
using Zolo.Online;

/// <summary>
/// The head of the profile page. Name, picture and country come from the profile; coins and level from the game backend,
/// when there is one. What no screen shows yet is kept.
/// </summary>
public sealed class ProfileInfoView : Node
{
    readonly PlayerPanel panel;
    PlayerFigures shown = new("");

    public ProfileInfoView() : base("Head of the profile")
    {
        panel = Add(new PlayerPanel());
        panel.Pivot = default;
        countryCode = "";
    }

    public Picture? profilePic { get => shown.Face; set => Show(shown with { Face = value }); }
    public string playerName { get => shown.Name; set => Show(shown with { Name = value }); }

    public string countryCode
    {
        get;
        set
        {
            field = value;
            string code = value.ToLowerInvariant();
            Show(shown with { Country = GetCountryName(code), Flag = GetCountryFlag(code) });
        }
    }

    /// <summary>What the game backend knows; nothing leaves the lower half of the panel out.</summary>
    public Player? Backend
    {
        set => Show(shown with
        {
            PlayerId = value?.userId ?? "",
            Score = value is null ? null : PlayerFigures.Of(value).Score,
        });
    }

    void Show(PlayerFigures who)
    {
        shown = who;
        panel.Show(who);
        Size = panel.Size;
    }

    public static string GetCountryName(string lowerCode) => lowerCode switch
    {
        "in" => "India",
        "bd" => "Bangladesh",
        "np" => "Nepal",
        "id" => "Indonesia",
        "kw" => "Kuwait",
        _ => "Global",
    };

    public static Picture GetCountryFlag(string code) => Flags.Of(GetCountryName(code));

    // ---- given

    public Picture? batchPic { get; set; }
    public string batchName { get; set; } = "";
    public int slider { get; set; }
    public int level { get; set; }
    public int totalPlay { get; set; }
    public int totalWin { get; set; }
    public int totalLose { get; set; }
    public int age { get; set; }
    public SexType sex { get; set; }
}
