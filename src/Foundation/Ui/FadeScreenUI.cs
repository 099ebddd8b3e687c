/*
 * Drives the alpha of a full-screen sprite with one routine at a time. A SystemFadeStart message
 * stores the kind, speed and completion action, then opens the window; OnOpen or OnRefresh calls
 * StartFade, which blocks input and starts the routine. A routine that runs to its end calls
 * EndFade, which frees input, sends SystemFadeEnd and runs the action. The subscription lasts from
 * Initialize to Destroy, so a closed window still hears requests.
 */
namespace Ardo.Ui;

/// <summary>Fades the whole screen to black, back from black, or both.</summary>
public sealed class FadeScreenUI : UIBase2D
{
    const float PHASE = TheGlobal.FADE_TIME;

    public Sprite Fade = null!;

    eState m_fadeType;
    float m_elapsedTime;
    float m_fFadeTime = 1;
    Action? m_onComplete;
    Routine? m_coFade;
    IDisposable? m_started;

    public enum eState
    {
        _BEGIN,
        FadeIn,
        FadeOut,
        FadeInOut,
        _END,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.FadeScreen;

    public override void Initialize()
    {
        Fade.Alpha = 0;
        m_started = MessageManager.Instance?.On<Message.SystemFadeStart>(OnFadeStart);
    }

    public override void Destroy() => m_started?.Dispose();

    protected override void OnOpen()
    {
        base.OnOpen();
        StartFade();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        StartFade();
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Marks that no fade is requested, so that opening the window without a message makes
        // StartFade close it again.
        m_fadeType = eState._BEGIN;
    }

    void OnFadeStart(Message.SystemFadeStart message)
    {
        if (message.eState is eState._BEGIN or eState._END) return;
        (m_fadeType, m_fFadeTime, m_onComplete) = (message.eState, message.fFadeTime, message.callback);
        UIManager.Instance?.Open<FadeScreenUI, UIEmptyParam>(GetUIType(), default);
    }

    void StartFade()
    {
        m_coFade?.Stop();
        if (m_fadeType == eState._BEGIN)
        {
            SelfClose();
            return;
        }
        IPlayerInput.Instance?.BlockInput(true, this);
        // Each phase lasts PHASE seconds; the message's value sets the slope. At 1, alpha covers
        // its full range just at the end of the phase; at 2, halfway through it.
        m_coFade = StartRoutine(m_fadeType switch
        {
            eState.FadeIn => FadeIn(m_fFadeTime / PHASE),
            eState.FadeOut => FadeOut(m_fFadeTime / PHASE),
            _ => FadeInOut(m_fFadeTime / PHASE),
        });
    }

    /// <summary>Fades to black. The screen stays black until the next fade.</summary>
    IEnumerator FadeIn(float rate)
    {
        for (m_elapsedTime = 0; m_elapsedTime < PHASE; m_elapsedTime += Clock.Delta)
        {
            // Max keeps a screen that is already dark from brightening first: from alpha 0.6,
            // nothing changes until the ramp passes 0.6.
            Fade.Alpha = Math.Max(Fade.Alpha, m_elapsedTime * rate);
            yield return null;
        }
        Fade.Alpha = 1;
        if (EndFade()) UIManager.Instance?.SetBackButtonActive(false);
    }

    IEnumerator FadeOut(float rate)
    {
        for (m_elapsedTime = 0; m_elapsedTime < PHASE; m_elapsedTime += Clock.Delta)
        {
            Fade.Alpha = Math.Min(Fade.Alpha, 1 - (m_elapsedTime * rate));
            yield return null;
        }
        Fade.Alpha = 0;
        if (!EndFade()) yield break;
        // A fade that starts during this frame stops this routine, so the window isn't closed
        // under it.
        yield return null;
        UIManager.Instance?.SetBackButtonActive(true);
        SelfClose();
    }

    IEnumerator FadeInOut(float rate)
    {
        for (m_elapsedTime = 0; m_elapsedTime < PHASE; m_elapsedTime += Clock.Delta)
        {
            Fade.Alpha = m_elapsedTime * rate;
            yield return null;
        }
        for (m_elapsedTime = 0; m_elapsedTime < PHASE; m_elapsedTime += Clock.Delta)
        {
            Fade.Alpha = 1 - (m_elapsedTime * rate);
            yield return null;
        }
        Fade.Alpha = 0;
        if (EndFade()) SelfClose();
    }

    /// <summary>Calls the completion action. Returns false if the action has started another fade, for which this window must stay open.</summary>
    bool EndFade()
    {
        Routine? ended = m_coFade;
        // Released before the action runs, so that the block of a fade started by the action stays
        // in force.
        IPlayerInput.Instance?.BlockInput(false, this);
        Action? complete = m_onComplete;
        // Cleared before the call, because the action may start another fade that stores its own
        // completion action here.
        m_onComplete = null;
        MessageSender.Instance.SystemFadeEnd();
        complete?.Invoke();
        return m_coFade == ended;
    }
}
