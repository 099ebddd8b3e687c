using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>A banner with a start signal, a countdown of one digit, or the result of a match. It closes by itself.</summary>
public sealed class TextMessageUI : UIBase2D, IUIParam<TextMessageUI.TextMessageParam>
{
    const float MILLI = 0.001f;

    public Node m_objStart = null!, m_objCountDown = null!, m_objResult = null!;
    public Node m_objWin = null!, m_objLose = null!, m_objDraw = null!;
    public Label m_lbCountDown = null!;

    public enum eTYPE
    {
        Start,
        CountDown,
        Win,
        Lose,
        Draw,
    }

    /// <param name="Time">Seconds for which the banner is shown, but milliseconds for a countdown. With 0 nothing is shown.</param>
    public readonly record struct TextMessageParam(eTYPE Type, float Time);

    public override eUI_TYPE GetUIType() => eUI_TYPE.TextMessage;

    public void Set(TextMessageParam param)
    {
        StopRoutines();
        m_objStart.Active = m_objCountDown.Active = m_objResult.Active = false;
        if (param.Time <= 0) return;
        (m_objWin.Active, m_objLose.Active, m_objDraw.Active) = (param.Type == eTYPE.Win, param.Type == eTYPE.Lose, param.Type == eTYPE.Draw);
        StartRoutine(param.Type == eTYPE.CountDown ? coUpdateCountDown((int)(param.Time * MILLI))
            : coUpdateShow(param.Type == eTYPE.Start ? m_objStart : m_objResult, param.Time));
    }

    IEnumerator coUpdateShow(Node banner, float seconds)
    {
        banner.Active = true;
        WidgetTween.Replay(banner);
        yield return Wait.Seconds(seconds);
        SelfClose();
    }

    IEnumerator coUpdateCountDown(int count)
    {
        m_objCountDown.Active = true;
        for (; count > 0; count--)
        {
            m_lbCountDown.Text = $"{count}";
            WidgetTween.Replay(m_objCountDown);
            yield return Wait.Seconds(1);
        }
        SelfClose();
    }
}
