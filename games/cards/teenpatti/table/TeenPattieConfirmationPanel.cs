namespace TeenPattie;

using Zolo.Engine;
using Zolo.Look;
using Zolo.TeenPatti;

/// <summary>The window that greets at the table: what is played for, and one button.</summary>
public sealed class TeenPattieConfirmationPanel : Component
{
    readonly PushButton positiveBtn = PushButton.Primary("Okay");
    readonly LimitsWindow window;

    public TeenPattieConfirmationPanel() => window = new LimitsWindow(positiveBtn);

    public static TeenPattieConfirmationPanel? instance => World.Published<TeenPattieConfirmationPanel>();

    public LimitsList Limits => window.Limits;

    protected override void Awake()
    {
        Publish();
        Node.Add(window);
    }

    public void ShowPanel(Action _positiveAction, string _positiveBtnText = "Okey", string _headingText = "CLASSIC")
    {
        window.Heading = _headingText;
        positiveBtn.Text = _positiveBtnText;
        positiveBtn.Clicked = () =>
        {
            positiveBtn.Clicked = null;
            HideConfirmationPanel();
            _positiveAction();
        };
        window.Open();
    }

    public void ShowConfirmationPanel(Action _positiveAction, string _positiveBtnText = "No", string _headingText = "CLASSIC") =>
        ShowPanel(_positiveAction, _positiveBtnText, _headingText);

    public void HideConfirmationPanel() => window.Close();
}
