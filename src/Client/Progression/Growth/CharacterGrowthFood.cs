using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Progression;

/// <summary>Shows an item that can be fed to a pet or a vehicle.</summary>
public sealed class CharacterGrowthFood : Row<item_data>
{
    public ItemIcon m_icon = null!;
    public Label m_lbName = null!;

    protected override void Show(item_data item)
    {
        m_icon.Set(item);
        m_icon.SetExtraType(item.Extra_type);
        m_lbName.Text = item.ItemName;
    }
}
