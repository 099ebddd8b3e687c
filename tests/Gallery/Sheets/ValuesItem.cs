using ardo_define;
using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Gallery.Sheets;

/// <summary>One item with its stats.</summary>
public sealed class ValuesItem : Component
{
    public RewardItem m_icon = null!;
    public Label m_name = null!, m_about = null!;
    public ItemStatList m_stats = null!;

    /// <param name="worn">Returns the worn item's value of a stat; null if there is nothing to compare with.</param>
    public void Show(int id, string about, Func<StatType_e, int, int?> worn)
    {
        item_data item = MetaTable.Instance.Get<item_data>(id)!;
        m_icon.Set(item);
        (m_name.Text, m_name.Color, m_about.Text) = (item.ItemName, GameDataFunc.GetItemGradeColor(item.Grade), about);
        m_stats.ItemMeta = item;
        m_stats.Refresh();
        foreach (ItemStatLabel label in m_stats.Node.GetAll<ItemStatLabel>(below: true))
        {
            int? value = worn(label.StatClassification, label.Value);
            (label.Compare, label.CompareValue) = (value != null, value ?? 0);
            label.Refresh();
        }
    }
}
