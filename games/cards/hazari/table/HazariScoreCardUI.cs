namespace Hazari;

using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// The seats by their points. After a deal one button goes on; at the end of the match the card says whether the player has
/// won, and offers another match.
/// </summary>
public sealed class HazariScoreCardUI : Component
{
    const float width = 700, rowHeight = 84, top = DialogFrame.Band + 12;
    const int seats = 4;

    readonly DialogFrame window = new();
    readonly Label title = Texts.Title("Scores", 40);
    readonly Node WinGO = new("Won"), LooseGO = Texts.Title("Good try!", 40);
    readonly SunRays winEffect = new(620);
    readonly Particles confetti = new();
    readonly ScoreCard[] cards = [.. Enumerable.Range(1, seats).Select(static rank => new ScoreCard(rank))];
    readonly PushButton okayBtn = new("Okay", Palette.Marigold, null, null, 280);
    readonly PushButton newGameBtn = new("New Game", Palette.Marigold, null, null, 280);
    readonly PushButton backToLobbyBtn = new("Back to lobby", Palette.Amethyst, null, null, 280);
    PanelMotion motion = null!;
    bool isWon;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        Node.Add(winEffect).Anchored(0.5f, 0.5f);
        Node.Add(window).Sized(width, top + seats * rowHeight + 142).Anchored(0.5f, 0.5f);
        winEffect.Y = 60 - window.Height / 2;
        window.Add(title).At(width / 2, 46);
        for (int i = 0; i < seats; i++) window.Add(cards[i]).Sized(width - 2 * DialogFrame.Border - 28, rowHeight - 8).At(width / 2, top + rowHeight * (i + 0.5f));
        float buttons = window.Height - 80;
        window.Add(okayBtn).At(width / 2, buttons);
        window.Add(backToLobbyBtn).At(width / 2 - 155, buttons);
        window.Add(newGameBtn).At(width / 2 + 155, buttons);
        window.Add(LooseGO).At(width / 2, 46);
        window.Add(WinGO).Sized(720, 200).At(width / 2, 24).Scaled(0.85f);
        WinGO.Add(new Image("arrange/banner-win")).Sized(720, 200).At(360, 100);
        WinGO.Add(new Label("You win!", 56, 800, Palette.Ivory) { Lip = (Palette.Of(0x4A0F3E), 3) }).At(360, 116);
        Node.Add(confetti);
        backToLobbyBtn.Clicked = GoToLobby;
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    /// <summary>Fills the card for the next time it is shown.</summary>
    /// <param name="callback">told when the player goes on; at the end of the match at once</param>
    public void LoadScoreCard(Dictionary<int, int> scores, bool isGameOver, Action? callback)
    {
        int place = 0;
        foreach (var (seat, total) in scores.OrderByDescending(static score => score.Value)) cards[place++].Show(seat, total);
        isWon = isGameOver && scores[0] >= HazariUtil.HAZAR_VALUE;
        (WinGO.Active, LooseGO.Active, title.Active) = (isWon, isGameOver && !isWon, !isGameOver);
        (okayBtn.Active, newGameBtn.Active, backToLobbyBtn.Active) = (!isGameOver, isGameOver, isGameOver);
        if (!isGameOver)
        {
            ShowOkayButton(callback);
            return;
        }
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        callback?.Invoke();
        ShowNewGameButton(static () => Hub.Instance?.RestartCurrentGameLevel());
    }

    void ShowOkayButton(Action? callback) => okayBtn.Clicked = () =>
    {
        okayBtn.Clicked = null;   // one deal for each card
        callback?.Invoke();
        HideScoreCard();
    };

    void ShowNewGameButton(Action callback) => newGameBtn.Clicked = () =>
    {
        callback();
        HideScoreCard();
    };

    public void ShowScoreCard()
    {
        motion.Open(seconds: 0.35);
        winEffect.Active = isWon;
        if (!isWon) return;
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.MATCH_WIN);
        winEffect.Turn(20, bright: true);
        confetti.Burst(Spray.Confetti, new Vector2(Node.Width * 0.3f, Node.Height * 0.35f));
        confetti.Burst(Spray.Confetti, new Vector2(Node.Width * 0.7f, Node.Height * 0.35f));
    }

    public void HideScoreCard() => motion.Close();

    public static void GoToLobby() => Hub.Instance?.CloseGame();

    /// <summary>A line of the card; the player's own stands out.</summary>
    sealed class ScoreCard : Node
    {
        readonly Plate own = new() { Radius = 24 };
        readonly Label rank, name = new("", 28, 700) { Align = Align.Left, Fits = true }, score = new("", 36, 800) { Align = Align.Right, Fits = true };
        readonly Image face = new((Picture?)null, "Face") { Clips = true, ClipRadius = 29 };

        public ScoreCard(int place) : base("Line " + place) => rank = new Label(place.ToString(CultureInfo.InvariantCulture), 32, 800);

        protected override void Resized()
        {
            if (Children.Count > 0) return;
            float middle = Height / 2;
            Add(own).Sized(Width, Height).At(Size / 2);
            Add(rank).At(44, middle);
            Add(face).Sized(58, 58).At(114, middle);
            Add(new Image("table/seat/ring-brass")).Sized(70, 70).At(114, middle);
            Add(name).Sized(270, 40).At(304, middle);
            Add(score).Sized(160, 46).At(Width - 112, middle);
        }

        public void Show(int seat, int total)
        {
            bool isOwn = seat == 0;
            own.Active = isOwn;
            rank.Colour = name.Colour = isOwn ? SKColors.White : Palette.Plum;
            score.Colour = isOwn ? Palette.Gold : Palette.Plum;
            var person = ProfileLoader.instance?.allAvatarUIs[seat];
            face.Art = person?.AvatarImage?.Art;
            name.Text = isOwn ? "You" : person?.AvatarName?.Text ?? "";
            score.Text = total.ToString(CultureInfo.InvariantCulture);
        }
    }
}
