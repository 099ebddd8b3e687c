/*
 * Fills one row of the kill log and picks the name colours from the match type that
 * ColosseumBoardUI_KillLog holds.
 */
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Content;

/// <summary>An entry of the kill log, in the colours of the teams.</summary>
public sealed class ColosseumBoardUI_KillLogItem : Row<PvpProcessor.KillLogData>
{
    public Label m_lbAttacker = null!, m_lbDefender = null!;

    protected override void Show(PvpProcessor.KillLogData entry)
    {
        (m_lbAttacker.Text, m_lbDefender.Text) = (Label.Escape(entry.Killer), Label.Escape(entry.Dead));
        bool teams = ColosseumBoardUI_KillLog.GuildType == GuildWarType_e.TeamDeathmatch;
        (Color blue, Color red) = (ConfigData.UIColor.COLOR_BLUE_TEAM, ConfigData.UIColor.COLOR_RED_TEAM);
        m_lbAttacker.Color = !teams ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : entry.IsBuleTeamKill ? blue : red;
        // The victim gets the other team's colour: a red kill has a blue victim. Without teams the
        // victim is red.
        m_lbDefender.Color = teams && !entry.IsBuleTeamKill ? blue : red;
    }
}
