using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Asks for a blind nil while the player's cards still lie face down. Nothing else happens until it is answered.</summary>
public sealed class NilBidPanel : Component
{
    const float width = 640, height = 348;

    readonly PushButton m_YesButton = new("Yes", Palette.Ruby, null, null, 230), m_NoButton = new("No", Palette.Marigold, null, null, 230);
    PanelMotion motion = null!;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var holder = Node.Add(new Panel()).Sized(width, height).At(360, 866).Wide(640, 262);   // between the others' seats and the closed cards
        var mark = holder.Add(new Image("spades/nil-blind")).Sized(116, 116).At(width / 2, 16).Wide(150, 98, 88, 88);
        mark.ScaleTo(1.08f, 0.9).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        holder.Add(new Label("Blind nil?", 44, 800, Palette.Plum)).At(width / 2, 104);
        var text = holder.Add(new Label("Win no trick, whatever your cards are?\n200 points if so, 200 lost if you win one.",
            26, 600, Palette.Plum) { Wraps = true }).Sized(width - 60, 80);
        text.At(width / 2, 184);
        holder.Add(m_YesButton).At(width / 2 - 130, height - 66);
        holder.Add(m_NoButton).At(width / 2 + 130, height - 66);
        motion = new PanelMotion(Node, holder);
        Node.Active = false;
    }

    public void Show(Action<bool> answer)
    {
        m_YesButton.Clicked = () => Answer(true);
        m_NoButton.Clicked = () => Answer(false);
        motion.Open();

        void Answer(bool yes)
        {
            m_YesButton.Clicked = m_NoButton.Clicked = null;
            motion.Close();
            answer(yes);
        }
    }
}
