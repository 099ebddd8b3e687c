using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Challenges a guild: selects the type of war and the hour. The day is fixed.</summary>
public sealed class GuildWarChallengeUI : UIBase2D, IUIParam<GuildWarChallengeUI.GuildWarChallengeParam>
{
    const int TO = 52000413, TOO_YOUNG = 900976630, CHOOSE_FIRST = 52000428;

    public Label m_lbName = null!, m_lbDescription = null!, m_lbStartDate = null!, m_lbStartTime = null!;
    public Node m_objNoneInfo = null!;
    public RowPool<GuildWarType_e> m_TypeInfoes = null!;

    /// <summary>The drop-down list of the hours at which a war can begin.</summary>
    public Node m_objTimeListRoot = null!;

    public RowPool<int> m_TimeButtons = null!;
    public Button m_btnApply = null!;

    GuildWarChallengeParam m_param;

    /// <param name="DbId">Id of the guild to challenge.</param>
    /// <param name="Name">Name of the guild to challenge.</param>
    /// <param name="guildLevel">Level of that guild, which determines the possible types of war.</param>
    /// <param name="warEnabled">Whether that guild takes part in guild wars.</param>
    public readonly record struct GuildWarChallengeParam(long DbId, string Name, int guildLevel, bool warEnabled);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarChallenge;

    public override void Initialize()
    {
        On(m_TypeInfoes.Chosen, _ => ShowType());
        m_TypeInfoes.Fill(GuildManager.WarKinds);
        On(m_TimeButtons.Chosen, hour => m_lbStartTime.Text = GuildWarHourRow.TextOf(hour));
        On(m_TimeButtons.Pressed, _ => m_objTimeListRoot.Active = false);
        m_TimeButtons.Fill(Enumerable.Range(GuildWarSchedule.FirstHour, GuildWarSchedule.LastHour - GuildWarSchedule.FirstHour + 1));
    }

    public void Set(GuildWarChallengeParam param)
    {
        m_param = param;
        if (param.DbId <= 0 || !GuildManager.Instance.CanGuildWar(param.DbId, param.warEnabled))
        {
            SelfClose();
            return;
        }
        m_lbName.Text = LocalizeText.Translation(TO, Label.Escape(param.Name));
        m_lbStartDate.Text = UiFormat.Weekday(TimeManager.Instance.GetCurrentTime(true).AddDays(GuildWarSchedule.DaysAhead));
        m_TypeInfoes.Refresh();
        m_TypeInfoes.Choose(_ => false);
        m_TimeButtons.Choose(hour => hour == GuildWarSchedule.FirstHour);
        ShowType();
    }

    /// <summary>Shows the description of the selected type. Without a selection, or if the type is locked, the challenge button is disabled.</summary>
    void ShowType()
    {
        m_objNoneInfo.Active = !m_TypeInfoes.HasChosen;
        m_lbDescription.Text = m_TypeInfoes.HasChosen ? GuildManager.GetWarMeta(m_TypeInfoes.ChosenData, 0)?.Description ?? "" : "";
        m_btnApply.DisabledReason = !m_TypeInfoes.HasChosen ? LocalizeText.Translation(CHOOSE_FIRST)
            : GuildWarTypeRow.LockReason(m_TypeInfoes.ChosenData);
    }

    [Bound]
    void OnOpenTimeList() => m_objTimeListRoot.Active = true;

    [Bound]
    void OnCloseTimeList() => m_objTimeListRoot.Active = false;

    [Bound]
    void OnClickApply()
    {
        GuildWarType_e kind = m_TypeInfoes.ChosenData;
        if (!GuildManager.Instance.CanGuildWar(m_param.DbId, m_param.warEnabled)) return;
        if (GuildManager.IsOtherGuildWarUnlock(m_param.guildLevel, kind))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_YOUNG, GuildManager.GetWarMeta(kind, 0)?.Title));
        else NetworkManager.Instance?.cq_guildwar_challenge(m_param.DbId, m_TimeButtons.ChosenData - GuildWarSchedule.FirstHour + 1, kind);
    }
}
