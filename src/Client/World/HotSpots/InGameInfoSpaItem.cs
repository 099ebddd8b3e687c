using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>An item that can be used in a pool; disabled while the player isn't in one.</summary>
public sealed class InGameInfoSpaItem : Row<InGameInfoSpaItem.ItemData>
{
    public ItemIcon m_texItem = null!;
    public Label m_lbName = null!, m_lbCount = null!;
    public Node m_sprDisable = null!;

    public readonly record struct ItemData(Item.Element itemElement, bool IsUseAble);

    protected override void Show(ItemData data)
    {
        m_texItem.Set(data.itemElement.Meta);
        (m_lbName.Text, m_lbCount.Text, m_sprDisable.Active) = (data.itemElement.Meta.ItemName, UiFormat.Number(data.itemElement.Count), !data.IsUseAble);
    }
}
