using Ardo.Combat;
using Ardo.Data;
using ardo_msg_guild;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Guilds;

// Progress of the guild raids, and which steps are open.
public sealed partial class GuildManager
{
    const int IS_OPEN = 23352;
    const float RAID_LOOK = 30;

    Routine? m_coRaidMenu;

    List<guild_raid_room_info> m_listRoomInfos = [];

    /// <summary>Index of the last cleared step, by dungeon id.</summary>
    Dictionary<int, int> m_dicRaidClear = [];

    public static IEnumerable<dungeon_data> ListRaidDungeonMeta =>
        MetaTable.Instance.All<dungeon_data>().Where(row => row.Type == DungeonType_e.GuildDungeonRaid && ArdoEx.CheckMilestone(row, bChkStep: false));

    /// <summary>Whether a step of any guild raid is open for all members now.</summary>
    public bool IsRaidOpen => ListRaidDungeonMeta.Any(HasOpenStep);

    /// <summary>Whether a step of this guild raid is open for all members now.</summary>
    public bool HasOpenStep(dungeon_data raid) => !IsLock(guild_meta.GuildUnlockType_e.Nest, raid.Meta_id)
        && (raid.Step_meta_ids ?? []).Take(GetClearedSteps(raid.Meta_id) + 1)
        .Any(step => GetRaidTimeLeft(raid, MetaTable.Instance.Get<dungeon_step_data>(step)?.Zone_meta_id ?? 0) > TimeSpan.Zero);

    /// <summary>Returns how long members can still enter a step of a raid; zero if it is closed. The server doesn't tell when this time is over.</summary>
    public TimeSpan GetRaidTimeLeft(dungeon_data raid, int zoneMetaId) => IsRaidRoomPlaying(zoneMetaId)
        ? TimeManager.GetRemainTimeSpan(new DateTime(GetRaidRoomInfo(zoneMetaId)!.Start_time).AddMilliseconds(raid.Time_play)) : TimeSpan.Zero;

    public void SetRaidRoomInfos(List<guild_raid_room_info>? rooms, Dictionary<int, int>? cleared)
    {
        (m_listRoomInfos, m_dicRaidClear) = (rooms ?? [], cleared ?? []);
        CheckAndSendGuildRaidMenu();
    }

    /// <summary>Returns the number of steps that the guild has cleared.</summary>
    public int GetClearedSteps(int dungeonMetaId) => m_dicRaidClear.TryGetValue(dungeonMetaId, out int last) ? last + 1 : 0;

    public guild_raid_room_info? GetRaidRoomInfo(int zoneMetaId) => m_listRoomInfos.Find(room => room.Zone_meta_id == zoneMetaId);

    public bool IsRaidRoomPlaying(int zoneMetaId) => GetRaidRoomInfo(zoneMetaId)?.Guild_raid_state == guild_raid_state_e.OPEN;

    /// <summary>Updates a raid step and announces in the guild chat when it opens.</summary>
    public void UpdateRaidRoomInfo(guild_raid_room_info room)
    {
        int at = m_listRoomInfos.FindIndex(known => known.Zone_meta_id == room.Zone_meta_id);
        // If a step is opened again after its time has run out, only its play count changes, not its state.
        bool opens = at < 0
            || (room.Guild_raid_state == guild_raid_state_e.OPEN
                && (m_listRoomInfos[at].Guild_raid_state != guild_raid_state_e.OPEN || m_listRoomInfos[at].Play_count != room.Play_count));
        if (at < 0) m_listRoomInfos.Add(room);
        else m_listRoomInfos[at] = room;
        if (room.Guild_raid_state == guild_raid_state_e.CLEAR) MarkCleared(room.Zone_meta_id);
        CheckAndSendGuildRaidMenu();
        if (opens && MetaTable.Instance.Get<zone_data>(room.Zone_meta_id) is { } zone) AddChatMessage($"{zone.ZoneName} {LocalizeText.Translation(IS_OPEN)}");
    }

    /// <summary>
    /// Updates the shortcut button and repeats this while a raid is open, since the raid's time may run out without a message from the server.
    /// </summary>
    void CheckAndSendGuildRaidMenu()
    {
        m_coRaidMenu?.Stop();
        m_coRaidMenu = IsRaidOpen ? After(RAID_LOOK, CheckAndSendGuildRaidMenu) : null;
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_GUILDRAID);
    }

    /// <summary>Marks a step as cleared, so that an open list shows the next one as available.</summary>
    void MarkCleared(int zoneMetaId)
    {
        foreach (dungeon_data row in ListRaidDungeonMeta)
        {
            int step = row.Step_meta_ids?.FindIndex(id => MetaTable.Instance.Get<dungeon_step_data>(id)?.Zone_meta_id == zoneMetaId) ?? -1;
            if (step >= GetClearedSteps(row.Meta_id)) m_dicRaidClear[row.Meta_id] = step;
        }
    }
}
