/*
 * Runs a blinking countdown and a start signal, both started by messages rather than by opening
 * the window. Initialize collects the tweens and sound paths and subscribes; Set then stores how
 * this countdown ends and hides both parts until a message arrives. Each message starts a
 * coroutine through Run, and both coroutines finish in End, which may close the window and then
 * invokes the callback.
 */
using System.Globalization;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>A countdown on top of all other windows, followed by a start signal.</summary>
public sealed class CountdownUI : UIBase2D, IUIParam<CountdownUI.CountdownParam>
{
    const float DEFAULT_START_TIME = 2, SHOWN = 0.8f, HIDDEN = 0.2f;

    /// <summary>The number; it blinks each second.</summary>
    public Node m_objCountDown = null!;
    public Label m_lblCountDiown = null!;

    /// <summary>The start signal.</summary>
    public Node m_objStart = null!;

    /// <summary>Blocks all touches during the countdown.</summary>
    public Node m_objBlock = null!;

    List<WidgetTween> m_tweenStart = [], m_tweenCount = [];
    string m_strCountPath = "", m_strStartPath = "";
    /// <summary>
    /// Counts only for a countdown without a start signal; the start signal closes the window
    /// regardless.
    /// </summary>
    bool m_bSelfClose;
    Action? m_endCallback;

    public enum eContents
    {
        Colosseum = 0,
        MiniGame = 1,
        Etc = 2,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.Countdown;

    /// <summary>The back key does nothing during a countdown.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public override void Initialize()
    {
        (m_tweenStart, m_tweenCount) = (m_objStart.GetAll<WidgetTween>(below: true, inactive: true),
            m_objCountDown.GetAll<WidgetTween>(below: true, inactive: true));
        if (ConfigManager.Instance?.config.minigame.minigame_sound is { } sounds) (m_strCountPath, m_strStartPath) = (sounds.count_number, sounds.count_start);
        On<Message.CountdownCount>(message => Run(coUpdateCountDown(message.fCountTimeSec, message.withStart)));
        On<Message.CountdownStart>(message => Run(coUpdateShowStart(message.Time, message.Shake)));
    }

    public override void Destroy() => StopRoutines();

    public void Set(CountdownParam param)
    {
        (m_bSelfClose, m_endCallback) = (param.SelfClose, param.endCallback);
        // Replaces the path that Initialize read from the config, so Set has to come after
        // Initialize.
        if (param.Contents == eContents.Colosseum) m_strStartPath = SoundManager.Instance?.GetCustomUISoundPath("Warning") ?? "";
        m_objBlock.Active = param.UseBlock;
        m_objCountDown.Active = m_objStart.Active = false;
    }

    /// <summary>Replaces the running animation by another one.</summary>
    void Run(IEnumerator steps)
    {
        // Only one sequence may drive the nodes at a time. A sequence stopped here never reaches
        // End, so it doesn't invoke the callback.
        StopRoutines();
        StartRoutine(steps);
    }

    /// <summary>Counts in real time, so a changed time scale has no effect.</summary>
    IEnumerator coUpdateCountDown(float fCountTime, bool withStart)
    {
        m_objStart.Active = false;
        // Rounded, because 3000 ms in seconds are a little more than 3 as a float, which would be shown as 4.
        double whole = Math.Round(fCountTime, 3), end = Clock.WallTime + whole;
        // The time left is measured against the fixed end, so delays in the waits don't add up.
        // From 3, the passes see 3, just under 2 and just under 1, which round up to 3, 2, 1. Zero
        // or less skips the loop.
        for (double left = whole; left > 0; left = end - Clock.WallTime)
        {
            UpdateCountDown((int)Math.Ceiling(left));
            m_objCountDown.Active = true;
            yield return Wait.RealSeconds(SHOWN);
            m_objCountDown.Active = false;
            yield return Wait.RealSeconds(HIDDEN);
        }
        if (withStart) yield return coUpdateShowStart(DEFAULT_START_TIME, bShake: false);
        else End(m_bSelfClose);
    }

    void UpdateCountDown(int nCount)
    {
        m_lblCountDiown.Text = nCount.ToString(CultureInfo.InvariantCulture);
        m_tweenCount.ForEach(Restart);
        Play(m_strCountPath);
    }

    IEnumerator coUpdateShowStart(float fTime, bool bShake)
    {
        // Touches are released as soon as the start signal appears, not when it ends.
        m_objCountDown.Active = m_objBlock.Active = false;
        m_objStart.Active = true;
        m_tweenStart.ForEach(Restart);
        if (bShake) CameraHandler.Instance?.Shake(1, 0.35f, 0.02f);
        Play(m_strStartPath);
        yield return Wait.Seconds(fTime);
        End(bClose: true);
    }

    void End(bool bClose)
    {
        // Read before closing, so whatever closing does to the field can't change which callback
        // runs.
        Action? ended = m_endCallback;
        if (bClose) SelfClose();
        ended?.Invoke();
    }

    static void Restart(WidgetTween tween)
    {
        // Rewound first, because the same tweens play again for each number.
        tween.Reset(forward: true);
        tween.PlayForward();
    }

    static void Play(string path)
    {
        // An empty path, as when the config isn't loaded, means no sound.
        if (path.Length > 0) SoundManager.Instance?.PlayShot(path, 1, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
    }

    public readonly record struct CountdownParam(eContents Contents, bool SelfClose, bool UseBlock, Action? endCallback);
}
