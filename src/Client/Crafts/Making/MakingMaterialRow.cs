using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows a material of a recipe with the held and the required amount.</summary>
public sealed class MakingMaterialRow : Row<need_item>
{
    public PriceItem m_item = null!;

    protected override void Show(need_item need)
    {
        m_item.Set(need.Item_meta_id, need.Count, Recipes.Held(need.Item_meta_id));
        m_item.m_labelLimitLevel?.Active = false;
    }

    [Bound]
    void OnClickedMakingIcon() => ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_data>(Data.Item_meta_id));
}
