using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Content;

/// <summary>Base of the boards that are shown during a colosseum match: remaining time and notices about kills.</summary>
public abstract class ColosseumBoardUI : UIBase2D, IUIParam<ColosseumBoardUI.ColosseumBoardParam>
{
    const float TICK = 0.2f, CLEAR_TIME = 0.2f;

    public Label m_lbTime = null!;
    public ColosseumBoardFade m_Fade = null!;

    /// <summary>Notice about a player with several kills in a row; null on boards without it.</summary>
    public ColosseumBoardUI_KillFont? m_KillFont;

    /// <summary>Notice about an assist of the player; null on boards without it.</summary>
    public ColosseumBoardUI_KillFont? m_AssistFont;

    protected static PvpProcessor? Match => PvpManager.Instance?.Processor;

    Event_Zone_Step_e m_eStep;

    public override void Initialize()
    {
        On<Message.ColosseumUpdateStep>(message => SetStep(message.eStep));
        On<Message.ColosseumFade>(message => OnColosseumFade(message.FadeState, message.Duration));
        On<Message.ColosseumNoticeKill>(message => m_KillFont?.ShowNotice(message.strText, message.bBlueTeam, message.nChain));
        On<Message.ColosseumNoticeAssist>(message =>
        {
            if (PvpUnits.HasAssists) m_AssistFont?.ShowAssistNotice(message.strnickname, message.bBlueTeam);
        });
        Repeat(TICK, UpdateTimer);
    }

    public virtual void Set(ColosseumBoardParam param)
    {
        m_Fade.FadeOut(0);
        SetTime((int)(Match?.EndTime ?? 0));
    }

    protected virtual void SetStep(Event_Zone_Step_e step)
    {
        if (step == Event_Zone_Step_e.CountDown && m_eStep != step) m_Fade.FadeOut(CLEAR_TIME);
        m_eStep = step;
        if (step is Event_Zone_Step_e.TimeEnd or Event_Zone_Step_e.SuddenDeath) SetTime(0);
    }

    void OnColosseumFade(ColosseumBoardFade.eState state, float duration)
    {
        if (state == ColosseumBoardFade.eState.FadeIn) m_Fade.FadeIn(duration);
        else if (state == ColosseumBoardFade.eState.FadeOut) m_Fade.FadeOut(duration);
    }

    void UpdateTimer()
    {
        if (m_eStep == Event_Zone_Step_e.Started && Match is { } match) SetTime((int)(match.EndTime - match.PlayTime) + 1);
    }

    void SetTime(int seconds) => m_lbTime.Text = UiFormat.MatchClock(seconds);

    public readonly record struct ColosseumBoardParam(GuildWarType_e WarType);
}
