using Zolo.Engine;
using Zolo.Look;

/// <summary>A small box with one line that its owner shows and hides.</summary>
public sealed class BasicMessageBox : Component
{
    readonly Label message = Texts.Body("");
    readonly Plate box = new();
    Sequence? sequence;
    bool hides;

    public Label Message => message;

    protected override void Awake()
    {
        Node.Add(box).At(Node.Size / 2);
        box.Add(message);
        Fit();
        Node.Active = false;
    }

    /// <summary>An empty text leaves the old one.</summary>
    public void SetMessage(string? _txt = null)
    {
        if (string.IsNullOrEmpty(_txt)) return;
        message.Text = _txt;
        Fit();
    }

    void Fit()
    {
        box.Size = new(message.Width + 72, 84);
        message.Position = box.Size / 2;
    }

    /// <summary>Unfolds the box: first upwards, then to the sides, then the text appears.</summary>
    public void ShowMessage()
    {
        KillThyTween();
        hides = false;
        Node.Active = true;
        box.Scale = new(0.2f, 0);
        message.Opacity = 0;
        sequence = new Sequence(Node)
            .Append(box.ScaleTo(new System.Numerics.Vector2(0.2f, 1), 0.2))
            .Append(box.ScaleTo(1, 0.2))
            .Append(message.FadeTo(1, 0.25));
        sequence.Then(() => { if (hides) Fold(); });
    }

    /// <summary>Folds the box again; a box that is still unfolding finishes first.</summary>
    public void HideMessage()
    {
        if (sequence is null) return;
        hides = true;
        if (sequence.IsDone) Fold();
    }

    void Fold()
    {
        sequence = new Sequence(Node).Append(message.FadeTo(0, 0.25)).Append(box.ScaleTo(new System.Numerics.Vector2(0.2f, 1), 0.2))
            .Append(box.ScaleTo(new System.Numerics.Vector2(0.2f, 0), 0.2));
        sequence.Then(() =>
        {
            Log.Info("Completed");
            Node.Active = false;
            sequence = null;
        });
    }

    public void KillThyTween()
    {
        sequence?.Stop();
        sequence = null;
    }
}
