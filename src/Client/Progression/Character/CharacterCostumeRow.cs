/*
 * Turns a costume id into its item and shows that item's icon and name; an id without an item
 * leaves the name empty.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Progression;

/// <summary>Shows a worn costume.</summary>
public sealed class CharacterCostumeRow : Row<int>
{
    public ItemIcon m_icon = null!;
    public Label m_lbName = null!;

    protected override void Show(int costume)
    {
        item_data? item = MetaTable.Instance.Get<item_data>(CostumeLookups.GetCostumeItemMetaId(costume));
        m_icon.Set(item);
        // The texture is chosen by the viewed character's sex.
        m_icon.SetTexture(ItemManager.GetIconTexture(item, DataManager.Instance.Access<CharacterInfo>().Sex));
        m_lbName.Text = item?.ItemName ?? "";
    }
}
