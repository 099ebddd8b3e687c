/*
 * Fills a list row from a guild's data and turns clicks on it into requests. Show writes the
 * labels, while the two bound handlers read the same guild again through Data when clicked. One
 * sends a page change for the guild's details, the other opens GuildWarChallengeUI with that guild
 * as its parameter.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows a guild that can be challenged, with its rank and its war statistics.</summary>
public sealed class GuildWarOpponent : Row<GuildInfoMinimal>
{
    const int RANK = 23228, UNRANKED = 22101, POINTS = 23229, RECORD = 23230, KEPT_BY_LEVEL = 52000344;

    public Sprite m_spEmblem = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbMaster = null!, m_lbMember = null!, m_lbRank = null!, m_lbBattleScore = null!, m_lbPoint = null!;

    protected override void Show(GuildInfoMinimal guild)
    {
        GuildMarks.SetGuildMark(m_spEmblem, guild.Emblem);
        m_lbLevel.Text = $"Lv.{guild.Level}";
        m_lbName.Text = Label.Escape(guild.Name ?? "");
        m_lbMaster.Text = LocalizeText.Translation(KEPT_BY_LEVEL, Label.Escape(guild.Guild_master_name ?? ""), guild.Guild_master_level);
        (int members, int most) = (guild.Guild_member_count, GuildManager.GetMetaLevelInfo(guild.Level)?.Max_member ?? 0);
        // Only the player's own guild is padded to three digits: 7 of 50 members gives 007/050,
        // for other guilds 7/50.
        m_lbMember.Text = GuildManager.Instance.IsMyGuild(guild.Db_id) ? $"{members:D3}/{most:D3}" : $"{members}/{most}";
        // Guards the division below, and keeps the points at 0 until a war is counted.
        bool fought = guild.Guildwar_total_count > 0;
        m_lbRank.Text = guild.Guildwar_ranking > 0 ? LocalizeText.Translation(RANK, UiFormat.Number(guild.Guildwar_ranking))
            : LocalizeText.Translation(UNRANKED);
        m_lbPoint.Text = LocalizeText.Translation(POINTS, UiFormat.Number(fought ? guild.Guildwar_ranking_point : 0));
        int won = guild.Hunt_win_count + guild.Free_for_all_win_count + guild.Occupation_win_count;
        // The float factor prevents integer division; halves round to even, so 1 win in 8 wars
        // (12.5) shows 12.
        m_lbBattleScore.Text = LocalizeText.Translation(RECORD, guild.Guildwar_total_count, won,
            fought ? (int)MathF.Round(100f * won / guild.Guildwar_total_count) : 0);
    }

    [Bound]
    void OnClickViewDetail() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, Data.Db_id));

    [Bound]
    void OnClickChallenge()
    {
        // GuildWarChallengeUI repeats this check in Set and before sending the challenge.
        if (GuildManager.Instance.CanGuildWar(Data.Db_id, Data.Guildwar_enabled))
            UIManager.Instance?.Open<GuildWarChallengeUI, GuildWarChallengeUI.GuildWarChallengeParam>(eUI_TYPE.GuildWarChallenge,
                new(Data.Db_id, Data.Name ?? "", Data.Level, Data.Guildwar_enabled));
    }
}
