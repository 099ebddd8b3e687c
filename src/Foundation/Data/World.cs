using ardo_define;
using ardo_msg_event;
using Ardo.Net;
using zone_meta;

namespace Ardo.Data;

/// <summary>The character's current zone, its type, and the previous zone.</summary>
public sealed partial class World : IData
{
    const int VEHICLE_DELAY = 500, LEAVE_FIRST = 73935;

    /// <summary>Menus that are enabled only in towns and fields.</summary>
    static readonly DisplayUIType_e[] s_OpenAirMenus =
        [DisplayUIType_e.Colosseum, DisplayUIType_e.Dungeon, DisplayUIType_e.Cresthollow, DisplayUIType_e.Skill];

    zone_data? m_ZoneMetaData;
    long m_lZoneChannnelID;
    int m_nZoneKey;
    int m_currentAreaIndex;
    int m_currentEpisodeIndex;
    int m_nWeatherMetaId;
    int m_nBeforeZoneMetaId;
    int m_nGuildEmblem = -1;
    string m_strGuildName = "";

    public zone_data? ZoneMetaData => m_ZoneMetaData;

    public int ZoneMetaID => m_ZoneMetaData?.Meta_id ?? 0;

    public AreaType_e ZoneType => (AreaType_e)(m_ZoneMetaData?.Type ?? 0);

    public long ZoneChannelID => m_lZoneChannnelID;

    public int ZoneKey => m_nZoneKey;

    public int WeatherMetaId => m_nWeatherMetaId;

    public int BeforeZoneMetaId => m_nBeforeZoneMetaId;

    public int GuildEmblem => m_nGuildEmblem;

    public string GuildName => m_strGuildName;

    public int CurrentAreaIndex { get => m_currentAreaIndex; set => m_currentAreaIndex = value; }

    public int CurrentEpisodeIndex { get => m_currentEpisodeIndex; set => m_currentEpisodeIndex = value; }

    /// <summary>Whether the change to the next zone waits until the player has closed the result window.</summary>
    public bool IsWaitZoneChange { get; set; }

    public sn_event_zone_change? EventZoneChange { get; set; }

    public bool IsDungeon => ZoneType == AreaType_e.Dungeon;

    public bool IsGuildWar => ZoneType is AreaType_e.GuildWar or AreaType_e.TerritoryWar;

    public bool IsColosseum => ZoneType == AreaType_e.Colosseum;

    public bool IsMiniGame => ZoneType == AreaType_e.MiniGame;

    public bool IsTown => ZoneType is AreaType_e.Town or AreaType_e.TownUnder;

    public bool IsFieldOrTown => ZoneType == AreaType_e.Field || IsTown;

    /// <summary>The message that the player must leave the current dungeon, match or similar content first; empty in towns and fields.</summary>
    public string LeaveRunMessage => IsFieldOrTown ? "" : LocalizeText.Translation(LEAVE_FIRST);

    /// <summary>Whether the player can travel to another zone from here: only in towns and fields, and not in the prologue.</summary>
    public bool MayTravel => IsFieldOrTown && ZoneMetaData?.Prologue != true;

    /// <summary>Whether the player can choose between several channels of the zone.</summary>
    public bool IsChangeChannel => ZoneType is AreaType_e.Field or AreaType_e.Town && m_ZoneMetaData!.Soft_limit_usercount >= 2;

    public bool IsPKZone => m_ZoneMetaData?.Pk_zone == true;

    public void SetZoneChannelID(long lID) => m_lZoneChannnelID = lID;

    public void SetZoneKey(int nKey) => m_nZoneKey = nKey;

    public void SetWeatherMetaId(int nWeatherMetaId) => m_nWeatherMetaId = nWeatherMetaId;

    /// <summary>Sets the guild that holds this territory.</summary>
    public void SetGuild(string strName, int nEmblem) => (m_strGuildName, m_nGuildEmblem) = (strName, nEmblem);

    /// <summary>Sets the current zone; 0 for none.</summary>
    public void SetZoneMetaData(int nID)
    {
        if (nID != 0) m_nBeforeZoneMetaId = ZoneMetaID;
        m_ZoneMetaData = nID == 0 ? null : MetaTable.Instance.Get<zone_data>(nID);
        if (m_ZoneMetaData is null) return;
        foreach (DisplayUIType_e menu in s_OpenAirMenus) MessageSender.Instance.MenuInfoEnableButton(menu, IsFieldOrTown);
        InitZoneSpawnerList();
    }

    /// <summary>
    /// Enters the zone that the server has prepared. With isWaitZoneChange set, only stores the server's message, so that the zone can be entered later.
    /// </summary>
    public void MoveNextZone(bool isWaitZoneChange, sn_event_zone_change? eventZoneChange)
    {
        EventZoneChange = eventZoneChange ?? EventZoneChange;
        IsWaitZoneChange = isWaitZoneChange;
        if (isWaitZoneChange) return;
        NetworkManager.Instance?.cq_zone_enter(0, 0, 0);
        EventZoneChange = null;
    }

    /// <summary>Returns the cool-down in milliseconds before the player can mount again.</summary>
    public int GetVehicleCoolTime()
    {
        ConfigManager.VehicleCoolTime times = ConfigManager.Instance.config.vehicle_cooltime;
        return (ZoneType is AreaType_e.Colosseum or AreaType_e.GuildWar ? times.pvp : times.normal) + VEHICLE_DELAY;
    }

    public void SetVehicleTime() => DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Vehicle, 0, GetVehicleCoolTime());

    /// <summary>Returns the rest of the vehicle cool-down in milliseconds; 0 when it is over.</summary>
    public float GetRemainTime() => DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Vehicle, 0);

    /// <summary>Whether the cool-down is over and the player can mount.</summary>
    public bool isVehicleCoolTime() => GetRemainTime() == 0;

    /// <summary>Returns the match type; 0 outside of the colosseum.</summary>
    public static int GetColosseumType()
    {
        World world = DataManager.Instance.Access<World>();
        return world.IsColosseum
            ? (int)(MetaTable.Instance.Get<guildwar_meta.guildwar_data>(world.ZoneMetaData!.Zone_ex_meta_id)?.Guild_war_type ?? 0) : 0;
    }

    public void Release()
    {
        (m_ZoneMetaData, m_nBeforeZoneMetaId) = (null, 0);
        ReleaseLists();
    }
}
