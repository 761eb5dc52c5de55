namespace ZoloLobbyV2;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>What a tap on a button of the lobby does.</summary>
public enum GameButtonType { GAME_OPEN, ADD_CHOICE, SELECT_CHOICE }

/// <summary>A game in the lobby, and what a tap on it means.</summary>
public class GameButton : GameTile
{
    public const float TileWidth = 208, TileHeight = 222;

    protected readonly Label line = new("", 20, 600, SKColors.White);

    public GameButton(float width = TileWidth, float height = TileHeight) : base(width, height)
    {
        Add(line);
        line.Active = false;
        Clicked = () => OnGameButtonClicked?.Invoke(this);
    }

    /// <summary>The number of the game.</summary>
    public string Id { get; set; } = "";
    public GameButtonType ButtonType { get; protected set; }
    public Game.Category Category { get; private set; }
    public MenuType MenuType { get; set; }
    public Action<GameButton>? OnGameButtonClicked { get; set; }

    /// <summary>Whether the button tells how often the game is played.</summary>
    public bool IsPlayerCountActive { get; init; }

    /// <summary>A gold rim tells that Enter opens this one.</summary>
    public bool IsLit { get; set; }

    protected override void DrawOver(Painter painter)
    {
        base.DrawOver(painter);
        if (!IsLit) return;
        painter.Frame(-8, -8, Width + 16, Height + 16, Palette.Gold.Fade(0.3f), 6, 42);
        painter.Frame(-3, -3, Width + 6, Height + 6, Palette.Gold, 6, 37);
    }

    public override void SetGame(Game game)
    {
        base.SetGame(game);
        Id = game.Id;
        Category = game.GameCategory;
        SetPlayerCount(LobbyModel.StoredPlayerCount(game.Id));
    }

    public virtual void SetPlayerCount(long count) => SetCategorieText(count > 0 && IsPlayerCountActive ? ConvertPlayerCount(count) + " Played" : "");

    /// <summary>Shows the small line; it needs a network, since the figure would come from there.</summary>
    public void SetCategorieText(string message)
    {
        line.Active = IsPlayerCountActive && message.Length > 0 && ButtonType == GameButtonType.GAME_OPEN && InternetChecker.InternetAvailable;
        line.Text = message;
    }

    public static string ConvertPlayerCount(long count) => count switch
    {
        >= 10_000_000 => Short(count / 10_000_000.0) + "B",
        >= 100_000 => Short(count / 100_000.0) + "M",
        >= 1000 => Short(count / 1000.0) + "K",
        _ => count.ToString(CultureInfo.InvariantCulture),
    };

    static string Short(double number) => number.ToString("0.0", CultureInfo.InvariantCulture);

    public int GetSiblingIndex() => Index;
}

/// <summary>A large card for a featured game: what it is called, what it is, and an invitation to play.</summary>
public sealed class FeaturedGameButton : GameButton
{
    public const float CardWidth = 436, CardHeight = 236;

    readonly Image play = Texts.Sign("play", 34, Palette.Marigold.Label);
    readonly Label playText = new("Play", 32, 800, Palette.Marigold.Label);

    public FeaturedGameButton() : base(CardWidth, CardHeight)
    {
        IsPlayerCountActive = true;
        name.FontSize = 34;
        name.Weight = 800;
        Add(play);
        Add(playText);
        Resized();
    }

    protected override float Band => 0;

    public override void SetGame(Game game)
    {
        base.SetGame(game);
        name.Lip = (ground.Lip, 3);
        // White alone is lost on a light card.
        name.Outline = line.Outline = (NodeMotion.Mix(ground.Lip, Palette.Shadow, 0.2f), 2.5f);
        line.Y = name.Layout.Lines > 1 ? 96 : 90;
    }

    protected override void Resized()
    {
        if (playText is null) return;
        subject.Size = new(206, 206);
        subject.Position = new(Width - 112, 113);
        name.Align = line.Align = Align.Left;
        name.Size = new(Width - 238, 60);
        name.Position = new(28 + name.Width / 2, 48);
        SetName();
        line.Size = new(Width - 226, 30);
        line.Position = new(28 + line.Width / 2, 90);
        play.Position = new(72, 166);
        playText.Position = new(136, 166);
    }

    protected override void Draw(Painter painter)
    {
        DrawGround(painter, ground, Width, Height, 0, Depth);
        painter.Picture(Pill, SKRect.Create(28 - Surface.Rim, 130 - Surface.Rim, 172 + 2 * Surface.Rim, 76 + 2 * Surface.Rim));
    }

    static Picture Pill => Pictures.Drawn(":play pill", 172 + 2 * Surface.Rim, 76 + 2 * Surface.Rim, static canvas =>
    {
        canvas.Translate(Surface.Rim, Surface.Rim);
        var face = Brush.Box(0, 0, 172, 68);
        canvas.Shadow(Brush.Box(4, 0, 164, 72), 26, 14, 8, 0.42f);
        canvas.Fill(Brush.Box(0, 8, 172, 68), 26, Palette.Marigold.Lip);
        canvas.Fill(face, 26, [Palette.Marigold.Light, Palette.Marigold.Main]);
        canvas.Rim(face, 26, 3, [Brush.White(0.75f), Brush.White(0.12f), Brush.White(0.22f)], [0, 0.45f, 1]);
        canvas.Fill(Brush.Box(19, 7, 134, 9), 4.5f, [Brush.White(0.62f), Brush.White(0.2f)]);
    });

    public override void SetPlayerCount(long count)
    {
        string category = CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Category.ToString().ToLowerInvariant());
        SetCategorieText(count > 0 ? $"{category}, {ConvertPlayerCount(count)} Played" : category);
    }
}

/// <summary>A smaller tile for what was played lately.</summary>
public sealed class RecentlyPlayedGameButton() : GameButton(176, 170);

/// <summary>A game of the single grid.</summary>
public sealed class LiteGameButton : GameButton;
