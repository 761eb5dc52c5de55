namespace TrovServer.UI;

using Zolo.Engine;

// What a table shows of a match at the backend. It makes the widgets and hands them over; nothing fills them by itself.

/// <summary>Before a match: what it costs and who sits down.</summary>
public sealed class GameStartMenuUI
{
    public Label? MatchCoinText { get; init; }
    public Label? MatchStartTimeText { get; init; }
    public List<GameStartProfileUI> GameStartProfileUIList { get; init; } = [];
}

public sealed class GameStartProfileUI
{
    public Image? PictureImage { get; init; }
    public Image? FrameImage { get; init; }
    public Label? NameText { get; init; }
    public Label? LevelText { get; init; }
    public Player? Player { get; set; }
}

/// <summary>The table itself, in its variants, and the people at it.</summary>
public sealed class GamePlayUIManager
{
    public List<Image> Background { get; init; } = [];
    public List<Image> Table { get; init; } = [];
    public Image? Dealer { get; init; }
    public List<GamePlayPlayerUI> PlayerUiList { get; } = [];

    public void AddPlayerUI(GamePlayPlayerUI playerUI) => PlayerUiList.Add(playerUI);
}

public sealed class GamePlayPlayerUI
{
    public Image? Photo { get; init; }
    public Image? Frame { get; init; }
    public Label? Name { get; init; }
    public Label? Score { get; init; }
    public Label? Coin { get; init; }
}

/// <summary>After a match: the player's figures, and the way back.</summary>
public sealed class GameOverMenuUI : Component
{
    public Label? NameText { get; init; }
    public Label? LevelText { get; init; }
    public Label? CountryText { get; init; }
    public Label? CoinText { get; init; }
    public Label? WinText { get; init; }
    public Label? RateText { get; init; }
    public Label? XpText { get; init; }
    public Label? PlayerIdText { get; init; }
    public Image? PictureImage { get; init; }
    public Image? FrameImage { get; init; }
    public Image? BannerImage { get; init; }
    public Slider? XPSlider { get; init; }
    public required Button BackButton { get; init; }

    public event Action? OnBackButtonClicked;

    protected override void Start() => BackButton.Clicked = () => OnBackButtonClicked?.Invoke();
}
