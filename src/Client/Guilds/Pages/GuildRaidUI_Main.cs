using Ardo.Menus;
using Ardo.Net;
using ardo_define;

namespace Ardo.Guilds.Pages;

/// <summary>Leads to the guild raids, and to the dungeons of the territories.</summary>
public sealed class GuildRaidUI_Main : GuildBase
{
    const int RAID = 57108;

    public Button m_btnRaid = null!;

    /// <summary>Disabled until territory wars are open to the player.</summary>
    public Button m_btnDungeon = null!;

    public override int Title => RAID;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildRaid;

    public override void Refresh() => m_btnDungeon.DisabledReason = ContentsOpenManager.Instance.GetLockReason(DisplayUIType_e.TerritoryWar);

    protected override void Open() =>
        On<Message.TerritoryDungeonList>(() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.DungeonInfo, Param.lGuildID)));

    [Bound]
    void OnClickRaid() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.RaidSelect, Param.lGuildID));

    [Bound]
    void OnClickDungeon() => NetworkManager.Instance?.cq_territory_dungeon_list();
}
