/*
 * Shows a team's guild by looking up its name and emblem in GuildManager, since the row's data is
 * used only for the ids of guild and team.
 */
using Ardo.Ui;
using ardo_define_guild;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>One of the guilds that fight for a beacon; whoever keeps it has its fire beside the name.</summary>
public sealed class GuildTerritoryTeamItem : Row<alliance_team_info>
{
    static readonly Color s_ours = new(0x77 / 255f, 0xEC / 255f, 0x83 / 255f), s_theirs = new(1, 0x9A / 255f, 0x8C / 255f);

    public Sprite m_sprMark = null!;
    public Label m_lbTeamName = null!;
    public Node m_objKeeper = null!;

    protected override void Show(alliance_team_info team)
    {
        // An unknown guild gives null, which leads to emblem 0 and an empty name.
        GuildInfoMinimal? guild = GuildManager.Instance.GetTerritoryGuildInfoFromDbId(team.Guild_db_id)?.Guild_info;
        GuildManager.SetGuildMark(m_sprMark, guild?.Emblem ?? 0);
        m_lbTeamName.Text = Label.Escape(guild?.Name ?? "");
        m_lbTeamName.Color = team.Team_no == GuildManager.Instance.MyTerritoryTeamNumber ? s_ours : s_theirs;
        // Without a defending guild the left side is null, which equals no id, so the fire stays
        // hidden.
        m_objKeeper.Active = GuildManager.Instance.TerritoryBattleSlotInfo?.Defend_guild_info?.Guild_info?.Db_id == team.Guild_db_id;
    }
}
