using Ardo.Data;
using Ardo.Ui;
using item_meta;
using recipe_meta;

namespace Ardo.Items;

/// <summary>Shows an item and where it is available; for a recipe with a random result, also the other possible items.</summary>
public sealed class ItemDetailInfoUI_Making : UIBase2D, IUIParam<ItemDetailInfoUI_Making.ItemDetailInfoParam_Make>
{
    /// <summary>Half the width of the list with the other possible items.</summary>
    const float ASIDE = 132;

    const int WORN = 78041, BACK = 71050;

    public Node m_body = null!, m_objResults = null!;
    public RowPool<item_data> m_listItems = null!;
    public ItemPage m_itemPage = null!;
    public RowPool<ItemSource> m_listSource = null!;

    /// <summary>Opens the window for an item. With a recipe, its other possible results are listed, too.</summary>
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
        ShowItem(item);
        m_listSource.Fill(ItemSources.Of(row));
    }

    /// <summary>Shows the item. If the player wears another one in its place, a button shows that one, and then the way back.</summary>
    void ShowItem(Item.Element item)
    {
        Item.Element? worn = ItemManager.FindEquippedOrPlate(item);
        m_itemPage.Show(item, worn, worn is not { } other ? [] : [new(LocalizeText.Translation(WORN), () => m_itemPage.Show(
            other, null, [new(LocalizeText.Translation(BACK), () => ShowItem(item))]))]);
    }

    /// <param name="MakeItemMetaID">Table id of the item to show first.</param>
    /// <param name="RecipeMeta">The recipe whose results are listed; null for none.</param>
    public readonly record struct ItemDetailInfoParam_Make(int MakeItemMetaID, recipe_data? RecipeMeta);
}
