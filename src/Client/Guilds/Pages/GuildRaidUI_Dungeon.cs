/*
 * Asks the server for the dungeons on opening and on each new day, then redraws the list when the
 * type selection message arrives. The list widget handles refreshes of dungeon info itself.
 * ShowFirstTab only sets a flag, because the preselection must wait for that message.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using ardo_define;
using dungeon_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the dungeons of the territories. The dungeon that the player's alliance holds is selected first.</summary>
public sealed class GuildRaidUI_Dungeon : GuildBase
{
    const int BELOW_BEACONS = 52000525;

    public DungeonUI_List m_dungeonList = null!;

    bool m_bInit, m_bSelects;

    public override int Title => BELOW_BEACONS;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildDungeon;

    public override void Refresh()
    {
    }

    protected override void ShowFirstTab() => m_bSelects = true;

    protected override void Open()
    {
        if (!m_bInit) m_dungeonList.Initialize();
        m_bInit = true;
        On<Message.DungeonTypeSelect>(ShowDungeons);
        On<Message.DungeonInfoRefresh>(m_dungeonList.OnDungeonInfoRefresh);
        On<Message.SystemNewDay>(Ask);
        Ask();
    }

    static void Ask() => NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon);

    void ShowDungeons()
    {
        m_dungeonList.UpdateInfo(DungeonType_e.GuildDungeon);
        // The flag limits the preselection to the first fill after ShowFirstTab, so that a later
        // fill, such as on a new day, doesn't select it again.
        if (m_bSelects && Guilds.PCAllianceDbId != 0) m_dungeonList.SelectDungeon(DataManager.Instance.Access<Guild>().GetOccupiedDungeonMetaId());
        m_bSelects = false;
    }
}
