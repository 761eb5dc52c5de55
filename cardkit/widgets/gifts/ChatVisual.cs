using Zolo.Engine;

/// <summary>The bubble at a seat in which an emoji pops up for a moment.</summary>
public class ChatVisual : Component
{
    const float size = 92;

    static readonly Dictionary<string, (string Art, string Sound)> emoji = new()
    {
        ["Angry"] = ("angry", "angry"), ["Cry"] = ("crying", "cry"), ["Wink"] = ("wink", "wink"), ["Laugh"] = ("laughing", "laugh"),
    };

    Image? shown;
    TimedStep? hiding;
    Action? callback;

    /// <summary>Shows an emoji for a second. The callback comes exactly once: when it has gone, or when another takes its place.</summary>
    public void PlayMessageAnimation(string _message, Action? _callback)
    {
        hiding?.Stop();
        if (shown.Exists()) shown!.Destroy();
        shown = null;
        Finish();
        callback = _callback;
        if (emoji.TryGetValue(_message, out var found))
        {
            shown = Node.Add(new Image("hub/emoji/" + found.Art)).Sized(size, size).At(Node.Size / 2);
            shown.TakesInput = false;
            shown.Scale = default;
            shown.ScaleTo(1, 0.2).Ease(Ease.OutBack);
            AudioManager.instance?.PlayAudioClip(found.Sound, 1);
        }
        hiding = Run(Hide(shown));
    }

    IEnumerator<Wait> Hide(Node? bubble)
    {
        yield return Wait.Seconds(1);
        bubble?.ScaleTo(0, 0.25);
        yield return Wait.Seconds(0.26);
        bubble?.Destroy();
        Finish();
    }

    void Finish()
    {
        var done = callback;
        callback = null;
        done?.Invoke();
    }

    /// <summary>A seat that is hidden still answers; a table that is left has nobody to hear it.</summary>
    protected override void OnDisable()
    {
        if (shown.Exists()) shown.Destroy();
        if (callback is not null && Scene.Root is { IsActive: true, IsDestroyed: false } table) table.After(0, Finish);
    }
}
