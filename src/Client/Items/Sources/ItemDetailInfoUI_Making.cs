using Ardo.Data;
using Ardo.Ui;
using item_meta;
using recipe_meta;

namespace Ardo.Items;

/// <summary>A thing that somebody wants to make or to have: what it is, what else may come of the work, and the ways to it.</summary>
public sealed class ItemDetailInfoUI_Making : UIBase2D, IUIParam<ItemDetailInfoUI_Making.ItemDetailInfoParam_Make>
{
    /// <summary>Half of the place that the other results take.</summary>
    const float ASIDE = 132;

    public Node m_body = null!, m_objResults = null!;
    public RowPool<item_data> m_listItems = null!;
    public ItemPage m_itemPage = null!;
    public RowPool<ItemSource> m_listSource = null!;

    /// <summary>Opens it for one thing; what a recipe may bring besides stands next to it.</summary>
    public static void Show(item_data? item, recipe_data? recipe = null)
    {
        if (item is not null)
            UIManager.Instance?.Open<ItemDetailInfoUI_Making, ItemDetailInfoParam_Make>(eUI_TYPE.ItemDetail_Making, new(item.Meta_id, recipe));
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Making;

    public override void Initialize() => m_listItems.Chosen.Add(SetDetailView);

    public void Set(ItemDetailInfoParam_Make param)
    {
        List<item_data> results = [];
        if (param.RecipeMeta is { } recipe) Recipes.MakeListItemMetaFromRecipe(recipe, results);
        m_objResults.Active = results.Count > 1;
        m_body.LocalPosition = new(results.Count > 1 ? 0 : -ASIDE, 0, 0);
        m_listItems.Fill(results);
        if (!m_listItems.Choose(item => item.Meta_id == param.MakeItemMetaID) && MetaTable.Instance.Get<item_data>(param.MakeItemMetaID) is { } single)
            SetDetailView(single);
    }

    void SetDetailView(item_data row)
    {
        if (!Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Item.Element item)) return;
        m_itemPage.Show(item, ItemManager.FindWorn(item), []);
        m_listSource.Fill(ItemSources.Of(row));
    }

    /// <param name="MakeItemMetaID">The thing to show first.</param>
    /// <param name="RecipeMeta">The work that it may come of.</param>
    public readonly record struct ItemDetailInfoParam_Make(int MakeItemMetaID, recipe_data? RecipeMeta);
}
