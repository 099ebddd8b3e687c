using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// Base of the windows that show what came of a try. While they play, any press shows the end at once; the next one closes. The back key
/// is such a press.
/// </summary>
public abstract class EnhanceResultUI : UIBase2D, IUIParam<EnhanceAttempt>
{
    /// <summary>So that the press that skips doesn't close as well.</summary>
    const float REST_SECONDS = 0.4f;

    Routine? m_playing;
    double m_shownAt;

    protected EnhanceAttempt? Run { get; private set; }

    public void Set(EnhanceAttempt param)
    {
        Run = param;
        m_playing?.Stop();
        m_playing = After(Play(param), Reveal, realTime: true);
    }

    public override eBACK_TYPE Back()
    {
        OnPress();
        return IsActive ? eBACK_TYPE.FALSE : eBACK_TYPE.TRUE;
    }

    public override void Destroy()
    {
        Run?.End();
        base.Destroy();
    }

    /// <summary>Begins what leads up to the end, and says how many seconds it takes.</summary>
    protected abstract float Play(EnhanceAttempt run);

    /// <summary>Shows the end, also when what leads up to it was cut short.</summary>
    protected abstract void ShowEnd(EnhanceAttempt run);

    [Bound]
    protected void OnPress()
    {
        if (m_playing is { Done: false }) Reveal();
        else if (Clock.RealTime - m_shownAt >= REST_SECONDS) SelfClose();
    }

    protected override void OnCloseComplete()
    {
        base.OnCloseComplete();
        Run?.End();
    }

    void Reveal()
    {
        m_playing?.Stop();
        (m_playing, m_shownAt) = (null, Clock.RealTime);
        ShowEnd(Run!);
    }
}
