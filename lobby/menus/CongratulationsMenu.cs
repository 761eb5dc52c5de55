namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A cheerful message with one button.</summary>
public sealed class CongratulationsMenu : Node
{
    readonly Particles confetti = new();
    readonly SunRays glow = new(560);
    readonly Label message;
    readonly PanelMotion motion;
    TimedStep? party;

    public CongratulationsMenu() : base("Congratulations")
    {
        this.Fill();
        Add(new Dim());
        var window = Add(new Node("Window")).Sized(600, 420).Anchored(0.5f, 0.5f);
        window.Add(glow).At(300, 60);
        window.Add(Texts.Big("Well played!", 58)).At(300, 60);
        var panel = window.Add(new Panel()).Sized(600, 270).At(300, 270);
        message = panel.Add(new Label("", 28, 600, Palette.Plum) { Wraps = true }).Sized(520, 90).At(300, 78);
        panel.Add(new PushButton("Okay", Palette.Marigold, OnOkay, null, 240)).At(300, 188);
        Add(confetti);
        motion = new PanelMotion(this, window) { Back = OnOkay };
        Active = false;
    }

    public Action? OnOkayButtonClicked { get; private set; }

    public void Show(string message, Action action)
    {
        OnOkayButtonClicked = action;
        this.message.Text = message;
        motion.Open(seconds: 0.4);
        glow.Turn(72 / 5f, bright: true);
        AudioManager.instance?.PlayAudioClip("match-won", 1);
        party = Every(0.3, 5, ParticlePlay);
    }

    public void ParticlePlay()
    {
        Log.Info("ParticlePlay");
        confetti.Burst(Spray.Confetti, Size / 2);
    }

    void OnOkay()
    {
        if (OnOkayButtonClicked is not { } action) return;
        OnOkayButtonClicked = null;
        action();
        party?.Stop();
        motion.Close();
    }
}
