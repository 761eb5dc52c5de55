using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Asks for a blind nil while the player's cards still lie face down. Nothing else happens until it is answered.</summary>
public sealed class NilBidPanel : Component
{
    const float width = 600, height = 420;

    readonly PushButton m_YesButton = new("Yes", Palette.Ruby, null, null, 230), m_NoButton = new("No", Palette.Marigold, null, null, 230);
    PanelMotion motion = null!;

    protected override void Awake()
    {
        Node.Fill();
        var holder = Node.Add(new Panel()).Sized(width, height).At(360, 650);
        var mark = holder.Add(new Image("spades/nil-blind")).Sized(132, 132).At(width / 2, 24);
        mark.ScaleTo(1.08f, 0.9).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        holder.Add(new Label("Blind nil?", 44, 800, Palette.Plum)).At(width / 2, 124);
        var text = holder.Add(new Label("Bid nil before you see your cards: 200 points if you take no trick, 200 lost if you take one.", 26, 600, Palette.Plum) { Wraps = true }).Sized(width - 90, 110);
        text.At(width / 2, 212);
        holder.Add(m_YesButton).At(width / 2 - 130, height - 74);
        holder.Add(m_NoButton).At(width / 2 + 130, height - 74);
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
