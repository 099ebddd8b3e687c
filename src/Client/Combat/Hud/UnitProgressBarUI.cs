/*
 * Turns progress messages into a bar that fills over the casting time and flashes when the action
 * is complete. Initialize hangs it below a node, hides its root and subscribes; each
 * GameProgressBar message then restarts the single fill routine, which runs while the character
 * gathers. The root is hidden again by the end of the flash, an interruption or a hide message.
 * Disabling the component only stops the routine, so Destroy is needed to release the
 * subscriptions too.
 */
using Ardo.Assets;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Progress bar for gathering and other timed actions of the player's character.</summary>
public sealed class UnitProgressBarUI : Component
{
    /// <summary>
    /// Seconds that may be missing at the end: a 3 second action counts as complete from 2.9
    /// seconds on.
    /// </summary>
    const float FRAMES = 0.1f;
    const string PATH = "bundle/ui/unithud/ui_unit_progressbar";

    public Node m_objRoot = null!;
    public Bar m_progressBar = null!;

    /// <summary>Flashes when the action is complete.</summary>
    public AlphaTween m_uiBarEffect = null!;

    public Label m_lbCastingDesc = null!;

    readonly MessageSubscriptions m_messages = new();

    Routine? m_coUpdateProgress;

    /// <summary>Creates the bar below a screen's node; null when its template is missing.</summary>
    public static UnitProgressBarUI? Make(Node parent)
    {
        UnitProgressBarUI? bar = RuntimeObjectManager.Instance?.Instantiate<Node>(PATH, usePatch: true)?.Get<UnitProgressBarUI>();
        bar?.Initialize(parent);
        return bar;
    }

    public void Initialize(Node objParent)
    {
        Node.SetParent(objParent, keepWorld: false);
        Node.SetLayer(objParent.Layer);
        m_uiBarEffect.Finished.Add(OnTweenFinish);
        m_objRoot.Active = false;
        m_messages
            .On<Message.GameProgressBar>(message => OnGameProgressBar(message.fCastingTimeSec, message.strCastingDesc))
            .On<Message.GameProgressBarHide>(_ => m_objRoot.Active = false);
    }

    public void Destroy()
    {
        m_messages.Release();
        Release();
        Node.Destroy();
    }

    public void Release() => m_coUpdateProgress?.Stop();

    protected override void OnDisabled() => Release();

    void OnTweenFinish() => m_objRoot.Active = false;

    void OnGameProgressBar(float fCastingTimeSec, string strCastingDesc)
    {
        if (UnitManager.Instance?.PC is null) return;
        (m_objRoot.Active, m_uiBarEffect.Node.Active) = (true, false);
        m_progressBar.SetValue(0, notify: false);
        m_lbCastingDesc.Text = strCastingDesc;
        // Stops the previous run, so that two routines don't write to the same bar.
        Release();
        m_coUpdateProgress = StartRoutine(coUpdateProgress(fCastingTimeSec));
    }

    IEnumerator coUpdateProgress(float seconds)
    {
        float elapsed = 0;
        // A missing player character also ends the loop. With a duration of 0 the body is skipped,
        // so nothing is divided by zero, and the action counts as complete at once.
        while (elapsed < seconds && UnitManager.Instance?.PC?.p_UnitState.IsGather() == true)
        {
            elapsed += Clock.RealDelta;
            m_progressBar.SetValue(Math.Clamp(elapsed / seconds, 0, 1), notify: false);
            yield return null;
        }
        // The flash plays only if the action wasn't interrupted. The character may finish a few frames before the bar.
        bool isDone = elapsed >= seconds - FRAMES;
        // An interrupted action hides everything here; a complete one keeps the root visible until
        // OnTweenFinish.
        m_objRoot.Active = m_uiBarEffect.Node.Active = isDone;
        if (!isDone) yield break;
        m_uiBarEffect.Reset(forward: true);
        m_uiBarEffect.PlayForward();
    }
}
