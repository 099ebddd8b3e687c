/*
 * Fills the detail view for one recipe and sends the order to make it. Show sets the icon and
 * texts, then hands over to ShowResult, ShowTime and ShowPrice; the last one also works out
 * m_nMissing, which OnClickSendMaking later reads instead of checking the recipe again. What a
 * click does therefore reflects the last Show, so the recipe has to be shown again after items or
 * levels change.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows a recipe's materials, cost and result, and starts its production.</summary>
public sealed class MakingPossibleItem : Row<recipe_data>
{
    const int MAKE = 52327, FROM_LEVEL = 52431, MISSING = 57181, NOT_LEARNED = 2101, FULL = 2105, NOTICE = 20106;
    const int LEVEL = 79013, UNKNOWN = 99027, HELD = 79014, COMPARED = 79036;
    const string SUCCESS_GOLD_ICON = "icon_coin", FAIL_GOLD_ICON = "icon_coin_disable";

    public ItemIcon m_ItemIcon = null!;
    public Label m_lbItemName = null!, m_lbKind = null!, m_labelCount = null!, m_lbMakingTime = null!, m_lbReduceTime = null!;
    public Label m_lbDescription = null!, m_lbCompared = null!, m_lbMoney = null!, m_labelEnergy = null!, m_labelDisableLevel = null!, m_lbPoints = null!;
    public Sprite m_sprGoldIcon = null!;
    public RowPool<need_item> m_listMaterial = null!;
    public RowPool<StatLine> m_listStat = null!;

    /// <summary>The possible results of a recipe with a random result.</summary>
    public RowPool<item_data> m_listDerived = null!;

    /// <summary>Visible while the recipe is bookmarked.</summary>
    public Node m_objMarked = null!;

    public Button m_btnMake = null!;

    /// <summary>Id of the text that says why the recipe can't be made; 0 if it can.</summary>
    int m_nMissing;
    /// <summary>
    /// Asked last, right before the order is sent, so a click that an earlier check stops never
    /// reaches it.
    /// </summary>
    PressDebounce m_press;

    static Making Making => DataManager.Instance.Access<Making>();

    protected override void Show(recipe_data recipe)
    {
        MakingUI.RecipeData data = MakingUI.GetRecipeData(recipe, bNameWithCount: true);
        data.ShowIn(m_ItemIcon);
        m_ItemIcon.ItemMeta = Recipes.FirstResult(recipe);
        m_lbItemName.Text = data.StrName;
        m_lbItemName.Color = GameDataFunc.GetItemGradeColor(data.eGrade);
        m_lbKind.Text = LocalizeText.Translation(LEVEL, GameDataFunc.GetItemGradeString(data.eGrade), data.nLimitLevel);
        // Types that are made one by one count as zero held, which leaves the label empty just as
        // owning none does.
        int held = Recipes.IsViewItemCountFromRecipeMeta(recipe) ? InventoryManager.GetInventoryItemCount(recipe.Complete_item_meta_id) : 0;
        m_labelCount.Text = held > 0 ? LocalizeText.Translation(HELD, UiFormat.Number(held)) : "";
        m_objMarked.Active = Making.GetListBookMark().Contains(recipe.Meta_id);
        m_listMaterial.Fill(recipe.Need_item_list ?? []);
        ShowResult(recipe, data);
        ShowTime(recipe);
        ShowPrice(recipe);
    }

    /// <summary>Returns the stats of an item. Equipment for the player's class is compared with what the player wears in the same slot.</summary>
    static List<StatLine> Stats(item_data? item)
    {
        // An item without a basic ability has no stats to list, unless it is an ability package.
        if (item is null || item.Basic_ability_meta_id == 0 && item.Extra_type != Extra_Type_e.AbilityPackage) return [];
        List<ItemManager.Ability> abilities = ItemManager.Instance.GetAbilityList(item, 0);
        // Without a player only equipment for all classes passes, since a null class equals no
        // item's class.
        bool mine = item.Item_type == ItemType_e.EquipNormal
            && (item.JobType == ardo_define.JobType_e.All || item.JobType == DataManager.Instance.Player?.JobType);
        // When the worn id leads to no item, the stats are collected against an empty list.
        return !mine ? StatLine.Collect(abilities)
            : StatLine.Collect(abilities, ItemManager.GetElement(WornFor(item), out Item.Element worn)
                ? worn.GetAbliityList() : []);
    }

    /// <summary>Returns the id of the item that the player wears in the same slot. For a weapon, a worn weapon of the same type takes precedence.</summary>
    static long WornFor(item_data item)
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        // A result of 0 means that no weapon of that type was found, so the slot decides, as it
        // does when Extra_value leads to no weapon.
        return MetaTable.Instance.Get<weapon_meta.weapon_data>(item.Extra_value) is { } weapon && worn.GetItem(weapon.Weapon_type) is > 0 and var same
            ? same : worn.GetItem(item.Equip_type);
    }

    void ShowResult(recipe_data recipe, MakingUI.RecipeData data)
    {
        List<item_data> results = [];
        Recipes.MakeListItemMetaFromRecipe(recipe, results);
        bool surprise = recipe.Complete_item_meta_id == 0;
        // A random result has no single item whose stats could be shown, so its candidates go to
        // m_listDerived instead.
        List<StatLine> stats = surprise ? [] : Stats(results.FirstOrDefault());
        m_listStat.Fill(stats);
        m_listDerived.Fill(surprise ? results : []);
        m_lbCompared.Text = stats.Exists(line => line.Against is not null) ? LocalizeText.Translation(COMPARED) : "";
        m_lbDescription.Text = stats.Count > 0 ? "" : surprise ? $"{data.StrDescription}\n\n{LocalizeText.Translation(UNKNOWN)}" : data.StrDescription;
    }

    void ShowTime(recipe_data recipe)
    {
        // The rate counts in ten-thousandths: a making time of 3600 seconds with a rate of 500
        // gives 3600 * 500 * 0.0001 = 180 seconds less. The full time stays in its own label.
        float less = recipe.Making_time * SkilledCategory.GetReduceRate(recipe.Type) * 0.0001f;
        m_lbMakingTime.Text = MakingUI.GetStringTime(recipe.Making_time, bViewUnderMinute: false);
        m_lbReduceTime.Text = less > 0 ? $"(-{MakingUI.GetStringTime(less, bViewUnderMinute: true)})" : "";
    }

    void ShowPrice(recipe_data recipe)
    {
        bool rich = InventoryManager.CheckEnoughPrice(money_type_e.gold, recipe.Need_gold);
        m_lbMoney.Text = UiFormat.Number(recipe.Need_gold);
        m_lbMoney.Color = rich ? ConfigData.UIColor.CAN_MAKING : ConfigData.UIColor.CAN_NOT_MAKING_RED;
        m_sprGoldIcon.SpriteName = rich ? SUCCESS_GOLD_ICON : FAIL_GOLD_ICON;
        m_lbPoints.Text = Recipes.PointsOf(recipe);
        m_labelEnergy.Text = recipe.NeedEnergyPoint.ToString();
        bool known = Recipes.GetMakingLevel(recipe.Type) >= recipe.Making_level;
        m_labelDisableLevel.Text = known ? LocalizeText.Translation(MAKE) : LocalizeText.Translation(FROM_LEVEL, recipe.Making_level);
        // The first obstacle wins: not learned, then level, then whatever HasAll finds lacking. A
        // learned recipe for level 5 seen at level 3 gives FROM_LEVEL even if materials are
        // missing too, and OnClickSendMaking stays silent for that value.
        m_nMissing = !Recipes.IsUnLock(recipe) ? NOT_LEARNED : !known ? FROM_LEVEL : Recipes.HasAll(recipe) ? 0 : MISSING;
        // The button looks disabled but stays clickable, because a click tells the player what is missing.
        m_btnMake.SetState(m_nMissing == 0 ? Button.State.Normal : Button.State.Disabled, immediate: true);
    }

    [Bound]
    void OnClickedMakingIcon()
    {
        ItemDetailInfoUI_Making.Show(Recipes.FirstResult(Data), Data);
    }

    [Bound]
    void OnClickBookMark() => Recipes.ToggleBookMark(Data);

    [Bound]
    void OnClickSendMaking()
    {
        // The button already shows this text.
        if (m_nMissing == FROM_LEVEL) return;
        if (m_nMissing != 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(m_nMissing));
            return;
        }
        // A false result ends the click here, before the number of orders is looked at and without
        // a request.
        if (!EnergyManager.Instance.TryUseEnergy(m_lbItemName.Text, Data.NeedEnergyPoint)) return;
        // With 5 rooms open and 5 orders in them nothing is sent; the message's callback asks for
        // a switch to eMakingCheck instead.
        if (Making.GetInTheMakeItemCount() >= Making.MaxOpenMakingCount)
            MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.Translation(FULL),
                () => MessageSender.Instance.MakingChangeToggle((int)MakingParam.eMakingType.eMakingCheck));
        else if (m_press.Take()) NetworkManager.Instance?.cq_making_add(making_type_e.making, Data.Meta_id);
    }
}
