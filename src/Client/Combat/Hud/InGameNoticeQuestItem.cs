/*
 * Runs one reusable message line: Set restarts a coroutine that fades the sprite and eases the
 * node towards the height last given to MoveTo, then hides the node and hands the item back
 * through the callback from Initialize.
 */
namespace Ardo.Combat;

/// <summary>One message about quest progress: slides in, stays for a while and fades out.</summary>
public sealed class InGameNoticeQuestItem : Component
{
    const float SPEED = 10, APPEARS = 0.2f, STAYS = 2.5f, FADES = 0.3f, START = -60;

    public Sprite m_sprRoot = null!;
    public Label m_lbNotice = null!;

    Action<InGameNoticeQuestItem>? m_onCompleteMotion;
    float m_fTarget;

    public void Initialize(Action<InGameNoticeQuestItem> onCompleteMotion)
    {
        m_onCompleteMotion = onCompleteMotion;
        Node.Active = false;
    }

    public void Set(string strMessage)
    {
        Node.Active = true;
        m_lbNotice.Text = strMessage;
        Node.LocalPosition = new(0, START, 0);
        // A line may be reused while its old message still runs; that coroutine would otherwise
        // hide and return it too early.
        StopRoutines();
        StartRoutine(coMotion());
    }

    public void MoveTo(float y) => m_fTarget = y;

    IEnumerator coMotion()
    {
        for (float time = 0; time < APPEARS + STAYS + FADES; time += Clock.Delta)
        {
            // The smaller ramp wins: 0.1 s gives 0.1 / 0.2 = 0.5, and 2.85 s gives 0.15 / 0.3 =
            // 0.5.
            m_sprRoot.Alpha = Math.Clamp(Math.Min(time / APPEARS, (APPEARS + STAYS + FADES - time) / FADES), 0, 1);
            Node.LocalPosition = new(0, float.Lerp(Node.LocalPosition.Y, m_fTarget, Math.Min(1, Clock.Delta * SPEED)), 0);
            yield return null;
        }
        Node.Active = false;
        m_onCompleteMotion?.Invoke(this);
    }
}
