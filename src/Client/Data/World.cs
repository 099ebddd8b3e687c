/*
 * Keeps the table row of the current zone and derives the zone's ID, type and kind of place from
 * it on each read, so these can't disagree with the row. SetZoneMetaData swaps the row and then
 * updates four menu buttons from the new type. Channel, weather and guild have setters of their
 * own and don't change with the zone.
 */
using ardo_define;
using zone_meta;

namespace Ardo.Data;

/// <summary>Where the character is: the zone, what kind of place it is, and where it came from.</summary>
public sealed class World : IData
{
    public zone_data? ZoneMetaData { get; private set; }

    public int ZoneMetaID => ZoneMetaData?.Meta_id ?? 0;

    public AreaType_e ZoneType => (AreaType_e)(ZoneMetaData?.Type ?? 0);

    public long ZoneChannelID { get; private set; }

    public int WeatherMetaId { get; private set; }

    /// <summary>The zone before this one.</summary>
    public int BeforeZoneMetaId { get; private set; }

    public int GuildEmblem { get; private set; } = -1;

    public string GuildName { get; private set; } = "";

    public bool IsDungeon => ZoneType == AreaType_e.Dungeon;

    public bool IsGuildWar => ZoneType is AreaType_e.GuildWar or AreaType_e.TerritoryWar;

    public bool IsColosseum => ZoneType == AreaType_e.Colosseum;

    public bool IsMiniGame => ZoneType == AreaType_e.MiniGame;

    public bool IsTown => ZoneType is AreaType_e.Town or AreaType_e.TownUnder;

    public bool IsFieldOrTown => ZoneType == AreaType_e.Field || IsTown;

    public void SetZoneChannelID(long lID) => ZoneChannelID = lID;

    public void SetWeatherMetaId(int nWeatherMetaId) => WeatherMetaId = nWeatherMetaId;

    /// <summary>The guild that holds this territory.</summary>
    public void SetGuild(string strName, int nEmblem) => (GuildName, GuildEmblem) = (strName, nEmblem);

    /// <summary>Enters a zone; 0 leaves the world.</summary>
    public void SetZoneMetaData(int nID)
    {
        // Must run before the row is replaced, while ZoneMetaID still gives the old zone: moving
        // from 5 to 7 stores 5.
        if (nID != 0) BeforeZoneMetaId = ZoneMetaID;
        ZoneMetaData = nID == 0 ? null : MetaTable.Instance.Get<zone_data>(nID);
        // Without a row there is no zone type to judge by, so the buttons keep their last state.
        if (ZoneMetaData is null) return;
        foreach (DisplayUIType_e menu in (ReadOnlySpan<DisplayUIType_e>)[DisplayUIType_e.Colosseum, DisplayUIType_e.Dungeon, DisplayUIType_e.Cresthollow, DisplayUIType_e.Skill])
            MessageSender.Instance.MenuInfoEnableButton(menu, IsFieldOrTown);
    }

    public void Release() => (ZoneMetaData, BeforeZoneMetaId) = (null, 0);
}
