/*
 * Feeds the server's enter and update notices of a two-team match into the inherited battle steps,
 * and keeps the blue team's id, against which IsBlue compares.
 */
using ardo_define;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Base of the matches with two teams, blue and red. Duels are matches with one player per team.</summary>
public abstract class TeamDeathMatchPvpProcessor : PvpProcessor
{
    long m_lTeamIdBlue;

    public void EnterToBattle(sn_colosseum_team_deathmatch_enter notice)
    {
        // Stored before the battle is entered, so that an IsBlue call made from there already
        // compares with this match's id; 0 without game info.
        m_lTeamIdBlue = notice.Game_info?.Blue_team_id ?? 0;
        EnterToBattle((Event_Zone_Step_e)(notice.Game_info?.Guildwar_step ?? 0), notice.Play_time);
    }

    public void UpdateBattle(sn_colosseum_team_deathmatch_update notice)
    {
        UpdateBattle((Event_Zone_Step_e)notice.Step, notice.Play_time);
        MessageSender.Instance.ColosseumUpdateScore(notice.Blue_team_kill_count, notice.Red_team_kill_count);
    }

    protected override void StepStarted(Event_Zone_Step_e before)
    {
        base.StepStarted(before);
        MessageSender.Instance.MoveSkillHideButton(bActive: false);
    }

    protected override bool IsBlue(long team) => team == m_lTeamIdBlue;
}
