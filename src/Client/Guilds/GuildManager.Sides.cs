using Ardo.Data;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds;

// Score and leaders of the current guild war.
public sealed partial class GuildManager
{
    const int BLUE_NAME = 23318, RED_NAME = 23319, LEADS = 23323;

    /// <summary>Whether a guild is the blue side, which has declared the war.</summary>
    static bool HasBegun(BattleSlotInfo slot, long guild) => (guild == slot.Other_guild_info?.Db_id) == slot.Other_is_blue_team;

    /// <summary>Returns a name in the colour of its side.</summary>
    public static string GetTeamText(bool isBlue, string name) => LocalizeText.Translation(isBlue ? BLUE_NAME : RED_NAME, Label.Escape(name));

    /// <summary>Updates the score, which the guild's page also shows during the war.</summary>
    public void UpdateScore(sn_guildwar_freeforall_update notice)
    {
        if (Model.BattleSlotInfo is not { } slot) return;
        (slot.Our_guild_point, slot.Other_guild_point) = Model.Turn(notice.Blue_guild_point, notice.Red_guild_point);
        (slot.Our_guild_entry_count, slot.Other_guild_entry_count) = Model.Turn(notice.Blue_guild_entry_count, notice.Red_guild_entry_count);
    }

    /// <summary>
    /// Updates the leading players of a free-for-all war, who are marked on the minimap. A change after the start of the war is announced; the first leaders
    /// are shown on the war's board.
    /// </summary>
    public void ChangeLeader(sn_guildwar_leader_info notice)
    {
        if (Model.BattleSlotInfo?.Guildwar_type != GuildWarType_e.FreeForAll) return;
        (int blue, int red) = (Model.BlueTeamLeaderUnitId, Model.RedTeamLeaderUnitId);
        (Model.BlueTeamLeaderUnitId, Model.RedTeamLeaderUnitId) = (notice.Blue_team_leader_unit_id, notice.Red_team_leader_unit_id);
        (Model.BlueTeamLeaderNickname, Model.RedTeamLeaderNickname) = (notice.Blue_team_leader_nickname ?? "", notice.Red_team_leader_nickname ?? "");
        if (blue != Model.BlueTeamLeaderUnitId) ShowLeader(Model.BlueTeamLeaderUnitId, Model.BlueTeamLeaderNickname, isBlue: true);
        if (red != Model.RedTeamLeaderUnitId) ShowLeader(Model.RedTeamLeaderUnitId, Model.RedTeamLeaderNickname, isBlue: false);
    }

    void ShowLeader(int unit, string name, bool isBlue)
    {
        if (unit == 0 || name.Length == 0) return;
        UnitManager.Instance?.SendMinimapUpdateUnit(unit, InGameInfoMinimapUnit.eSTATE.ChangeLeader, 0);
        if (BattleStep >= ardo_define.Event_Zone_Step_e.Started) ShowWarNotice(LocalizeText.Translation(LEADS, GetTeamText(isBlue, name)), isLoud: true);
    }
}
