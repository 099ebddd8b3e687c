/*
 * Plays the tweens of one group below its node, waits for the longest and then calls the function
 * given to RegisterEvent. The callback is read only after the wait, so it may be registered after
 * the window opens.
 */
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>Shows the opening logos. At their end it starts the next scene.</summary>
public sealed class IntroUI : UIBase2D
{
    public Node? m_Lomara;
    public Node? m_Vietnam;

    /// <summary>Group number of the tweens that animate the logos.</summary>
    public int m_ShowTweenGroup;

    Action? m_EndFunc;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Intro;

    public void RegisterEvent(Action callback) => m_EndFunc = callback;

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    protected override void Start() => StartRoutine(coShow());

    IEnumerator coShow()
    {
        m_Lomara?.Active = false;
        m_Vietnam?.Active = true;
        float seconds = 0;
        foreach (WidgetTween tween in Node.GetAll<WidgetTween>(below: true).Where(tween => tween.Group == m_ShowTweenGroup))
        {
            tween.Enabled = true;
            tween.Reset();
            tween.PlayForward();
            // The tweens run side by side, so the latest end counts: 0.5 + 1 and 0 + 2 give 2
            // seconds. Without a matching tween it stays 0.
            seconds = Math.Max(seconds, tween.Duration + tween.Delay);
        }
        yield return Wait.Seconds(seconds);
        m_EndFunc?.Invoke();
    }
}
