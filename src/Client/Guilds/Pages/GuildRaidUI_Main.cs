using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Leads to the guild raids, and to the dungeons of the territories.</summary>
public sealed class GuildRaidUI_Main : GuildBase
{
    const int RAID = 57109;

    public Button m_btnRaid = null!;

    /// <summary>Disabled until territory wars are open to the player.</summary>
    public Button m_btnDungeon = null!;

    public override int Title => RAID;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildRaid;

    public override void Refresh() => m_btnDungeon.DisabledReason = ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.TerritoryWar);

    // The dungeon that the alliance holds is selected.
    protected override void Open() => On<Message.TerritoryDungeonList>(() => UIManager.Instance?.Open(eUI_TYPE.DungeonUI,
        new DungeonParam(DungeonType_e.GuildDungeon, DataManager.Instance.Access<Guild>().GetOccupiedDungeonMetaId())));

    [Bound]
    void OnClickRaid() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.RaidSelect, Param.lGuildID));

    [Bound]
    void OnClickDungeon() => NetworkManager.Instance?.cq_territory_dungeon_list();
}
