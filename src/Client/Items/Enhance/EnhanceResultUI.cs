using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Base of the windows that show the result of an enhancement. A click, or the back key, closes the window once the animation has ended.</summary>
public abstract class EnhanceResultUI : UIBase2D, IUIParam<EnhanceAttempt>
{
    /// <summary>Seconds in which clicks are ignored after the result has appeared, so that an impatient click doesn't close the window.</summary>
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

    /// <summary>Whether a click during the animation ends it.</summary>
    protected virtual bool CanSkip => false;

    /// <summary>Starts the animation and returns its duration in seconds.</summary>
    protected abstract float Play(EnhanceAttempt run);

    /// <summary>Shows the result after the animation.</summary>
    protected abstract void ShowEnd(EnhanceAttempt run);

    [Bound]
    protected void OnPress()
    {
        if (CanSkip && m_playing is { Done: false }) Reveal();
        else if (m_playing is not { Done: false } && Clock.RealTime - m_shownAt >= REST_SECONDS) SelfClose();
    }

    protected override void OnCloseComplete()
    {
        base.OnCloseComplete();
        Run?.End();
        MessageSender.Instance.GuideResume();
    }

    /// <summary>Ends the animation and shows the result.</summary>
    internal void Reveal()
    {
        m_playing?.Stop();
        (m_playing, m_shownAt) = (null, Clock.RealTime);
        ShowEnd(Run!);
    }
}
