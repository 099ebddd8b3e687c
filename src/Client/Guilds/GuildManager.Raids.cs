using Ardo.Data;
using ardo_msg_guild;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Guilds;

// How far the guild has come in its cellar, and which steps are open.
public sealed partial class GuildManager
{
    const int IS_OPEN = 23352;

    List<guild_raid_room_info> m_listRoomInfos = [];

    /// <summary>The place of the last step that was swept, by dungeon.</summary>
    Dictionary<int, int> m_dicRaidClear = [];

    public static IEnumerable<dungeon_data> ListRaidDungeonMeta =>
        MetaTable.Instance.All<dungeon_data>().Where(row => row.Type == DungeonType_e.GuildDungeonRaid && ArdoEx.CheckMilestone(row, bChkStep: false));

    public void SetRaidRoomInfos(List<guild_raid_room_info>? rooms, Dictionary<int, int>? cleared) => (m_listRoomInfos, m_dicRaidClear) = (rooms ?? [], cleared ?? []);

    /// <summary>How many steps the guild has swept.</summary>
    public int GetClearedSteps(int dungeonMetaId) => m_dicRaidClear.TryGetValue(dungeonMetaId, out int last) ? last + 1 : 0;

    public guild_raid_room_info? GetRaidRoomInfo(int zoneMetaId) => m_listRoomInfos.Find(room => room.Zone_meta_id == zoneMetaId);

    public bool IsRaidRoomPlaying(int zoneMetaId) => GetRaidRoomInfo(zoneMetaId)?.Guild_raid_state == guild_raid_state_e.OPEN;

    /// <summary>The guild's chat says when one opens.</summary>
    public void UpdateRaidRoomInfo(guild_raid_room_info room)
    {
        int at = m_listRoomInfos.FindIndex(known => known.Zone_meta_id == room.Zone_meta_id);
        bool opens = at < 0 || (room.Guild_raid_state == guild_raid_state_e.OPEN && m_listRoomInfos[at].Guild_raid_state != guild_raid_state_e.OPEN);
        if (at < 0) m_listRoomInfos.Add(room);
        else m_listRoomInfos[at] = room;
        if (room.Guild_raid_state == guild_raid_state_e.CLEAR) MarkCleared(room.Zone_meta_id);
        if (opens && MetaTable.Instance.Get<zone_data>(room.Zone_meta_id) is { } zone) AddChatMessage($"{zone.ZoneName} {LocalizeText.Translation(IS_OPEN)}");
    }

    /// <summary>The next step opens for those who look at the list just then.</summary>
    void MarkCleared(int zoneMetaId)
    {
        foreach (dungeon_data row in ListRaidDungeonMeta)
        {
            int step = row.Step_meta_ids?.FindIndex(id => MetaTable.Instance.Get<dungeon_step_data>(id)?.Zone_meta_id == zoneMetaId) ?? -1;
            if (step >= GetClearedSteps(row.Meta_id)) m_dicRaidClear[row.Meta_id] = step;
        }
    }
}
