/*
 * Builds a hidden panel on waking; Show then runs a coroutine that unfolds it, holds it, folds it
 * up and reports back.
 */
namespace PavrikImproved;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What is said when the lessons are over.</summary>
public sealed class PVI_Msg : Component
{
    readonly Panel rt = new();

    public static PVI_Msg? instance => World.Published<PVI_Msg>();

    protected override void Awake()
    {
        Publish();
        Node.TakesInput = false;
        Node.Add(rt).Sized(620, 190).Anchored(0.5f, 0.5f);
        rt.Add(new Label("Well played!", 40, 800, Palette.Plum)).At(310, 58);
        rt.Add(Texts.BodyOnPaper("From here on every choice is yours.\nFor a hint in each turn, switch on AI assist.")).At(310, 124);
        rt.Active = false;
    }

    public void Show(Action? finishCallBack) => Run(Steps(finishCallBack));

    IEnumerator<Wait> Steps(Action? finishCallBack)
    {
        rt.Active = true;
        // Flattened before the first wait, so the panel grows from no height instead of appearing
        // at full size.
        rt.Scale = new(1, 0);
        yield return rt.ScaleTo(Vector2.One, 0.5).Ease(Ease.OutBack);
        yield return Wait.Seconds(3);
        yield return rt.ScaleTo(new Vector2(1, 0), 0.5).Ease(Ease.InQuad);
        rt.Active = false;
        // Runs once the panel is hidden, about 4 seconds after the start: 0.5 + 3 + 0.5.
        finishCallBack?.Invoke();
    }
}
