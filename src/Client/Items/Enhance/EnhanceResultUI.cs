using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// Base of the windows that show the result of an enhancement. The first click, or the back key, skips the animation; the next one closes the window.
/// </summary>
public abstract class EnhanceResultUI : UIBase2D, IUIParam<EnhanceAttempt>
{
    /// <summary>Seconds in which clicks are ignored after the result has appeared, so that a click to skip doesn't close the window.</summary>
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

    /// <summary>Starts the animation and returns its duration in seconds.</summary>
    protected abstract float Play(EnhanceAttempt run);

    /// <summary>Shows the result, also if the animation was skipped.</summary>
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
        MessageSender.Instance.GuideResume();
    }

    void Reveal()
    {
        m_playing?.Stop();
        (m_playing, m_shownAt) = (null, Clock.RealTime);
        ShowEnd(Run!);
    }
}
