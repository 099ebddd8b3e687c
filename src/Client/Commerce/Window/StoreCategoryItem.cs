using Ardo.Badges;
using Ardo.Ui;
using store_meta;

namespace Ardo.Commerce;

/// <summary>A product category in the shop.</summary>
public sealed class StoreCategoryItem : Row<store_data>
{
    public Label m_lbName = null!;

    /// <summary>Shown when the player can receive a payment of a fund in this category.</summary>
    public Node m_objBadge = null!;

    protected override void OnCreated() => Watch(
        () => Data is { Type: var category } && BadgeManager.Instance.GetBagdeCount(Store.BadgeOf(category), 0) > 0, waits => m_objBadge.Active = waits);

    protected override void Show(store_data data) => m_lbName.Text = data.Category_name;
}
