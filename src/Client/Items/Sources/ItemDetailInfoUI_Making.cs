using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;
using itempathgroup_meta;
using recipe_meta;

namespace Ardo.Items;

/// <summary>Shows an item and where it is available; for a recipe with a random result, also the other possible items.</summary>
public sealed class ItemDetailInfoUI_Making : UIBase2D, IUIParam<ItemDetailInfoUI_Making.ItemDetailInfoParam_Make>
{
    /// <summary>Half the width of the list with the other possible items.</summary>
    const float ASIDE = 132;

    const int WORN = 78041, BACK = 71050;
    const int RESULTS = 78076, IN_BAG = 78819, IN_BOOK = 78820;
    const int PRODUCT = 52425, EQUIPPED = 52426, MATERIAL = 50719;

    public Label m_lbTitle = null!, m_lbGroup = null!;

    /// <summary>Says what the shown item is: a product, a material or worn equipment.</summary>
    public Label m_lbPopupName = null!;

    /// <summary>The description of a group of items.</summary>
    public Node m_objGroup = null!;

    public Node m_body = null!, m_objResults = null!;
    public RowPool<item_data> m_listItems = null!;
    public ItemPage m_itemPage = null!;
    public RowPool<ItemSource> m_listSource = null!;

    /// <summary>Bookmarks the recipe, or removes its bookmark.</summary>
    public Button m_btnBookMark = null!;

    /// <summary>Visible while the recipe is bookmarked.</summary>
    public Node m_objMarked = null!;

    recipe_data? m_recipe;

    bool m_bProduct;

    /// <summary>Opens the window for an item. With a recipe, its other possible results are listed, too.</summary>
    public static void Show(item_data? item, recipe_data? recipe = null)
    {
        if (item is not null)
            UIManager.Instance?.Open<ItemDetailInfoUI_Making, ItemDetailInfoParam_Make>(eUI_TYPE.ItemDetail_Making, new(item.Meta_id, recipe));
    }

    /// <summary>Opens the window for a group of items, with all of them in the list.</summary>
    public static void Show(itempathgroup_data? group)
    {
        if (group?.Item_meta_ids is [var first, ..])
            UIManager.Instance?.Open<ItemDetailInfoUI_Making, ItemDetailInfoParam_Make>(eUI_TYPE.ItemDetail_Making, new(first, null, group));
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Making;

    public override void Initialize()
    {
        m_listItems.Chosen.Add(SetDetailView);
        On<Message.MakingChangeBookMark>(ShowBookMark);
    }

    public void Set(ItemDetailInfoParam_Make param)
    {
        m_recipe = param.RecipeMeta;
        ShowBookMark();
        List<item_data> results = [];
        m_bProduct = param.RecipeMeta is not null;
        if (param.RecipeMeta is { } recipe) Recipes.MakeListItemMetaFromRecipe(recipe, results);
        results.AddRange((param.Group?.Item_meta_ids ?? []).Select(MetaTable.Instance.Get<item_data>).OfType<item_data>());
        m_lbTitle.Text = param.Group?.Meta_name ?? LocalizeText.Translation(RESULTS);
        m_objGroup.Active = param.Group is not null;
        m_lbGroup.Text = param.Group is { } group ? DescribeGroup(group, results) : "";
        m_objResults.Active = results.Count > 1;
        m_body.LocalPosition = new(results.Count > 1 ? 0 : -ASIDE, 0, 0);
        m_listItems.Fill(results);
        if (!m_listItems.Choose(item => item.Meta_id == param.MakeItemMetaID) && MetaTable.Instance.Get<item_data>(param.MakeItemMetaID) is { } single)
            SetDetailView(single);
    }

    /// <summary>Returns the range of grades, whether the player has one of the items, whether all are in the collection book, and the note.</summary>
    static string DescribeGroup(itempathgroup_data group, List<item_data> items)
    {
        static string Grade(ItemGrade_e grade) => $"[{ItemManager.ItemNameColor(grade)}]{GameDataFunc.GetItemGradeString(grade)}[-]";

        (ItemGrade_e low, ItemGrade_e high) = (items.Min(item => item.Grade), items.Max(item => item.Grade));
        bool bag = items.Exists(item => ItemManager.GetItemTotalCount(item.Meta_id) > 0);
        bool book = items.TrueForAll(item => DataManager.Instance.Access<CollectionBook>().GetItemDataByItemMeta(item)?.Find(item.Meta_id)?.bAdded == true);
        string[] marks = [.. new[] { (bag, IN_BAG), (book, IN_BOOK) }.Where(mark => mark.Item1).Select(mark => LocalizeText.Translation(mark.Item2))];
        return $"{(low == high ? Grade(low) : $"{Grade(low)} ~ {Grade(high)}")}  {string.Join(", ", marks)}\n{group.Meta_note}";
    }

    void ShowBookMark()
    {
        m_btnBookMark.Active = m_recipe is not null;
        Making making = DataManager.Instance.Access<Making>();
        m_objMarked.Active = m_recipe is { } recipe && making.GetListBookMark().Contains(recipe.Meta_id);
        m_btnBookMark.DisabledReason = m_objMarked.Active || making.GetBookMarkCount() < Making.s_nMaxBookMarkCount ? ""
            : LocalizeText.Translation(Recipes.NO_MORE_MARKS);
    }

    [Bound]
    void OnClickBookMark() => Recipes.ToggleBookMark(m_recipe!);

    void SetDetailView(item_data row)
    {
        if (!Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Item.Element item)) return;
        ShowItem(item);
        m_listSource.Fill(ItemSources.Of(row));
    }

    /// <summary>Shows the item. If the player wears another one of its type, buttons switch between the two.</summary>
    void ShowItem(Item.Element item)
    {
        m_lbPopupName.Text = LocalizeText.Translation(m_bProduct ? PRODUCT : MATERIAL);
        Item.Element? worn = ItemManager.FindEquippedOrPlate(item);
        m_itemPage.Show(item, worn, (worn ?? FindWeakest(item)) is not { } other ? [] : [new(LocalizeText.Translation(WORN), () => ShowWorn(other, item))]);
    }

    void ShowWorn(Item.Element worn, Item.Element item)
    {
        m_lbPopupName.Text = LocalizeText.Translation(EQUIPPED);
        m_itemPage.Show(worn, null, [new(LocalizeText.Translation(BACK), () => ShowItem(item))]);
    }

    /// <summary>Returns the weakest worn item of the same type; null if there is none. For weapons, the extra value is the type of weapon.</summary>
    static Item.Element? FindWeakest(Item.Element item)
    {
        if (!InventoryManager.IsMatchJob(item.Meta)) return null;
        Item.Element weakest = DataManager.Instance.Access<Equip>().GetAllItem(item.Meta.Equip_type)
            .Select(id => ItemManager.GetElement(id, out Item.Element other) ? other : default)
            .Where(other => other.IsValid && other.Meta.Extra_value == item.Meta.Extra_value).OrderBy(other => other.GetTotalCombatPower()).FirstOrDefault();
        return weakest.IsValid ? weakest : null;
    }

    /// <param name="MakeItemMetaID">Table id of the item to show first.</param>
    /// <param name="RecipeMeta">The recipe whose results are listed; null for none.</param>
    /// <param name="Group">The group whose items are listed; null for none.</param>
    public readonly record struct ItemDetailInfoParam_Make(int MakeItemMetaID, recipe_data? RecipeMeta, itempathgroup_data? Group = null);
}
