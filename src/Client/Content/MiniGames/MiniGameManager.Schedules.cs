using Ardo.Data;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using minigame_meta;

namespace Ardo.Content;

// The schedule of mini games and special wyrmholds.
public sealed partial class MiniGameManager
{
    /// <summary>The types of entries in the list of mini games.</summary>
    public enum eUIType
    {
        _Begin = 0,
        MiniGame = 1,
        Dungeon = 2,
        _End = 3,
    }

    /// <summary>All opening periods known from the server, the earliest first; null before the server's first answer.</summary>
    public List<active_info>? m_listActiveInfo { get; private set; }

    public static bool IsOpen(active_info? info) => info is not null && info.Open_time <= TimeManager.ServerTicks && TimeManager.ServerTicks < info.Close_time;

    /// <summary>Updates the opening periods of both dungeons and mini games. An answer without any period is ignored.</summary>
    public void SetEventDungeonScheduleInfo(List<active_info>? dungeons, List<active_info>? games)
    {
        if (dungeons is not { Count: > 0 } && games is not { Count: > 0 }) return;
        m_listActiveInfo =
        [
            .. (dungeons ?? []).Concat(games ?? []).DistinctBy(info => (info.Event_zone_meta_id, info.Open_time, info.Close_time))
                .OrderBy(info => info.Open_time),
        ];
    }

    /// <summary>Returns the present or next opening period of a zone; null if there is none.</summary>
    public active_info? GetActiveInfo(int zoneMetaId) =>
        m_listActiveInfo?.Find(info => info.Event_zone_meta_id == zoneMetaId && info.Close_time > TimeManager.ServerTicks);

    public bool CheckActiveMinigame() => m_listActiveInfo?.Exists(IsOpen) == true;

    /// <summary>Returns the first open mini game in the order of the table; null if none is open.</summary>
    public minigame_data? GetFirstActiveMinigame() =>
        MetaTable.Instance.All<minigame_data>().FirstOrDefault(row => IsOpen(GetActiveInfo(row.Zone_meta_id)));

    public dungeon_data? GetFirstActiveDungeon() => MetaTable.Instance.All<dungeon_data>()
        .FirstOrDefault(row =>
            row.Step_meta_ids?.Exists(step => MetaTable.Instance.Get<dungeon_step_data>(step) is { } found && IsOpen(GetActiveInfo(found.Zone_meta_id)))
            == true);
}
