using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>
/// The one dialog for a question with two answers. A new question takes the place of an open one; each question runs at
/// most one of its actions, once.
/// </summary>
public sealed class ConfirmationPanel : Component
{
    /// <summary>What games ask before they close.</summary>
    public const string DEFAULT_QUIT_MESSAGE = HubQuestion.Leaving;

    const float width = 560, room = width - 2 * DialogFrame.Border - 48;

    readonly Node window = new DialogFrame();
    readonly Label headingText = Texts.Title("Confirm", 40), messageText = new("", 28, 600, Palette.Plum);
    readonly PushButton positiveBtn = PushButton.Secondary("Yes"), negativeBtn = PushButton.Primary("No");
    PanelMotion motion = null!;
    bool buttonInput;
    double since;
    Scene? asked;

    public static ConfirmationPanel? instance => World.Published<ConfirmationPanel>();

    /// <summary>Told true when a question is shown, and false once when none is open any more.</summary>
    public Action<bool>? OnConfirmationPanelShow { get; set; }

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        Node.Fill();
        var content = Node.Add(new Node("ContentHolder").Fill());
        content.Add(new Dim { IsFrosted = true });
        content.Add(window).Anchored(0.5f, 0.5f);
        window.Add(headingText).Anchored(0.5f, 0);
        window.Add(messageText).Anchored(0.5f, 0);
        window.Add(positiveBtn).Anchored(0.5f, 1);
        window.Add(negativeBtn).Anchored(0.5f, 1);
        motion = new PanelMotion(content, window) { HoldsGame = true, Back = () => negativeBtn.Clicked?.Invoke() };
        content.Active = false;
        HubQuestion.Ask = (question, yes) => ShowConfirmationPanel(question, yes, null);
    }

    /// <param name="_negativeAction">the safe answer, which the back key gives too</param>
    /// <param name="_negativeBtnText">it stands on the right, in marigold</param>
    public void ShowConfirmationPanel(string _msg, Action? _positiveAction, Action? _negativeAction,
        string _positiveBtnText = "Yes", string _negativeBtnText = "No", string _headingText = "Confirm")
    {
        if (!Node.IsActive) return;
        Log.Info("ShowConfirmationPanel");
        OnConfirmationPanelShow?.Invoke(true);
        headingText.Text = _headingText;
        messageText.Text = _msg;
        positiveBtn.Text = _positiveBtnText;
        negativeBtn.Text = _negativeBtnText;
        positiveBtn.Clicked = () => { if (World.RealNow - since >= OpenWindow.TooSoon) Choose(_positiveAction); };   // nobody has read it yet
        negativeBtn.Clicked = () => Choose(_negativeAction);
        buttonInput = true;
        since = World.RealNow;
        asked = World.Scenes.LastOrDefault(scene => scene != World.Persistent);
        Arrange();
        motion.Open();
    }

    protected override void Update()
    {
        // Nobody is left to hear the answer, and it might still delete what the scene had saved.
        if (buttonInput && asked is not null && !World.Scenes.Contains(asked)) HideConfirmationPanel();
    }

    /// <summary>
    /// Asks before a running game is left; one that says it is over is left at once. Where the question cannot be shown,
    /// nobody is kept from leaving.
    /// </summary>
    public static void AskToExit(Action leave)
    {
        if (!HubQuestion.WouldLose)
        {
            leave();
            return;
        }
        try { instance!.ShowConfirmationPanel(HubQuestion.TextOfLeaving, leave, null); }
        catch (Exception problem)
        {
            leave();
            Log.Error(problem.Message);
        }
    }

    void Choose(Action? action)
    {
        if (!buttonInput) return;
        buttonInput = false;
        motion.Close();
        action?.Invoke();
        if (!IsOpen) OnConfirmationPanelShow?.Invoke(false);   // the answer may have led to another question
    }

    /// <summary>Takes the question away without an answer.</summary>
    public void HideConfirmationPanel()
    {
        buttonInput = false;
        if (!IsOpen) return;
        motion.Close();
        OnConfirmationPanelShow?.Invoke(false);
    }

    void Arrange()
    {
        messageText.Wraps = true;
        messageText.Size = new Vector2(room, 10);
        float text = messageText.Layout.Size.Y;
        messageText.Size = new Vector2(room, text);
        headingText.Position = new(0, 46);
        headingText.Scale = new(Math.Min(1, (width - 60) / headingText.Width));
        window.Size = new(width, DialogFrame.Band + 40 + text + 36 + 84 + 24 + DialogFrame.Border + 10);
        messageText.Position = new(0, DialogFrame.Band + 40 + text / 2);
        float down = -(10 + DialogFrame.Border + 24 + 42);
        positiveBtn.Position = new(-124, down);
        negativeBtn.Position = new(124, down);
        positiveBtn.Width = negativeBtn.Width = 224;
    }
}
