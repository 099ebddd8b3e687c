/*
 * Turns one log entry into a row: the item id gives slot and name through the item table, and the
 * entry's direction decides whether the last label names the item's source or its receiver.
 */
using Ardo.Data;
using Ardo.Items;
using ardo_define_guild;
using item_meta;

namespace Ardo.Guilds.Storage;

public sealed class GuildStorage_LogItem : Ui.Row<GuildStorageLog>
{
    const int CAME_IN = 57106, GUILD_REWARD = 52000239, ALLIANCE_REWARD = 52000360, GONE = 900975730;

    /// <summary>
    /// An incoming item from a source not listed here gets an empty description, so a new source
    /// needs an entry.
    /// </summary>
    static readonly Dictionary<GuildItemSrc_e, int> s_sources = new()
    {
        [GuildItemSrc_e.GuildQuest] = 520000031, [GuildItemSrc_e.GuildMission] = 520000032, [GuildItemSrc_e.Stronghold] = 520000033,
        [GuildItemSrc_e.GuildWar] = 520000036,
        [GuildItemSrc_e.GuildRank] = 900975319, [GuildItemSrc_e.MasterStore] = 900995519,
    };

    public ItemSlotUI m_itemSlot = null!;
    public Label m_lbDate = null!, m_lbItemName = null!, m_lbTypeDesc = null!;

    protected override void Show(GuildStorageLog log)
    {
        item_data? row = MetaTable.Instance.Get<item_data>(log.Item_meta_id);
        m_itemSlot.Set(log.Item_meta_id, row?.Grade ?? 0, 0, 0);
        m_lbItemName.Text = row is null ? "" : $"{row.ItemName} x{log.Item_count}";
        m_lbDate.Text = UiFormat.Date(UiFormat.Local(log.Log_date), "yy.MM.dd");
        m_lbTypeDesc.Text = log.Is_input ? s_sources.TryGetValue(log.Src_type, out int source)
                ? LocalizeText.Translation(CAME_IN, LocalizeText.Translation(source)) : ""
            : LocalizeText.Translation(log.Dst_type == GuildItemDst_e.AllianceReward ? ALLIANCE_REWARD : GUILD_REWARD, Receiver(log.Dst_member_pc_db_id));
    }

    /// <summary>
    /// Looks the receiver up among the guild's current members, so an entry about someone no longer
    /// found there shows the GONE text instead of a name.
    /// </summary>
    static string Receiver(long member) => GuildManager.GetMemberInfo(GuildManager.Instance.GuildInfo, member) is { } known
        ? $"Lv.{known.Level} {Label.Escape(known.Name ?? "")}" : LocalizeText.Translation(GONE);
}
