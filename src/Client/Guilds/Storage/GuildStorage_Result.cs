using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Guilds.Storage;

/// <summary>Shows which item was distributed, and how many of it each recipient got.</summary>
public sealed class GuildStorage_Result : Component
{
    public ItemSlotUI m_slot = null!;
    public Label m_lbResultItem = null!;
    public Ui.RowPool<GuildStorage_MemberItem.Member> m_gridResult = null!;

    /// <param name="Item">Id of the distributed item.</param>
    /// <param name="Members">The recipients; <c>Now</c> is the number of items for each.</param>
    public readonly record struct Distributed(int Item, IEnumerable<GuildStorage_MemberItem.Member> Members);

    public void Set(Distributed result)
    {
        Node.Active = true;
        item_data? row = MetaTable.Instance.Get<item_data>(result.Item);
        m_slot.Set(result.Item, row?.Grade ?? 0, 0, 0);
        (m_lbResultItem.Text, m_lbResultItem.Color) = (row?.ItemName ?? "", GameDataFunc.GetItemGradeColor(row?.Grade ?? 0));
        m_gridResult.Fill(result.Members);
    }

    [Bound]
    void OnClickClose() => Node.Active = false;
}
