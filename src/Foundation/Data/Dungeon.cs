using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Data;

/// <summary>The dungeon that the player is entering or playing.</summary>
public sealed class Dungeon : IData
{
    readonly Dictionary<DungeonType_e, bool> m_AutoPlayDungeonFlags = [];

    static string TicketKey => $"{DataManager.Instance.Player?.PcDbId}_Dungeon_Ticket";

    public dungeon_data? DungeonMeta { get; set; }

    /// <summary>The current difficulty level or floor.</summary>
    public dungeon_step_data? DungeonStepMeta { get; set; }

    /// <summary>Whether the dungeon belongs to the time-space garden.</summary>
    public bool IsTimeSpace => DungeonMeta is { } row && ArdoEx.isTimeSpace(row.Type);

    public bool IsGiveUp { get; set; }

    /// <summary>Instance id of the unit in the current boss event; 0 for none.</summary>
    public int BossEventInstantID { get; set; }

    public List<int> ListFeverBossMetaIds { get; set; } = [];

    /// <summary>
    /// The zone for which the player has chosen to spend a ticket for double rewards; 0 for none. Saved, because a search for players goes on while the
    /// connection is lost or the client restarts, and the run may even begin meanwhile.
    /// </summary>
    public int TicketZone
    {
        get => Preferences.GetInt(TicketKey);
        set => Preferences.Set(TicketKey, value);
    }

    /// <summary>Whether the player spends a ticket for the present run.</summary>
    public bool UseTicket => TicketZone != 0 && TicketZone == DataManager.Instance.Access<World>().ZoneMetaID;

    public DungeonType_e CurSelectDungeonType { get; set; }

    public void Initialize() => Reset();

    public void Release() => Reset();

    public void Reset()
    {
        (DungeonMeta, DungeonStepMeta) = (null, null);
        (BossEventInstantID, IsGiveUp, CurSelectDungeonType) = (0, false, default);
        ListFeverBossMetaIds.Clear();
        InitAutoPlayDungeonFlags();
    }

    public void InitAutoPlayDungeonFlags() => m_AutoPlayDungeonFlags.Clear();

    /// <summary>Whether auto play is switched on for dungeons of this type.</summary>
    public bool GetAutoPlayDungeonFlag(DungeonType_e type) => m_AutoPlayDungeonFlags.GetValueOrDefault(type);

    public void SetAutoPlayDungeonFlag(DungeonType_e type, bool val)
    {
        m_AutoPlayDungeonFlags[type] = val;
        MessageSender.Instance.SetAutoplayDungeon(type, val);
    }

    /// <summary>
    /// Whether the current dungeon's mission is to use objects with this table id. In survival missions the objects only offer shelter, so they needn't be
    /// used.
    /// </summary>
    public bool IsAskedFor(int unitMetaId) => DataManager.Instance.Access<World>().IsDungeon
        && DungeonStepMeta?.Mission_data is { Type: not dungeon_mission_type.survival, Target_unit_meta_id: not 0 and var thing } && thing == unitMetaId;

    /// <summary>Whether this is the boss floor of a dark lair.</summary>
    public bool ChkDarkLairBossFloor() => DungeonStepMeta?.Mission_data?.Mission_note_local_key > 0;
}
