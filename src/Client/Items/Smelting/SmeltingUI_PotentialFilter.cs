/*
 * Keeps the player's choice of item types, grades and tradeable items for the automatic selection.
 * Initialize loads the saved settings into the check boxes, and OnClickConfirm writes them back
 * and announces the change. Allows reads the saved settings directly, so it works without an open
 * window and ignores changes that aren't confirmed yet.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Settings for the automatic selection of items to feed a potential.</summary>
public sealed class SmeltingUI_PotentialFilter : CommonFilter
{
    /// <summary>
    /// The index in s_kinds is appended to the category key, so a new order there would assign
    /// saved settings to other types.
    /// </summary>
    const string m_strCategoryName = "SmeltingUI_PotentialFilter_Category_", m_strGradeName = "SmeltingUI_PotentialFilter_Grade_",
        m_strExchangeName = "SmeltingUI_PotentialFilter_Exchange";

    /// <summary>The selectable item types, in the order of their check boxes.</summary>
    static readonly ItemType_e[] s_kinds = [ItemType_e.Reinforcepower, ItemType_e.EquipNormal];

    public Toggle m_checkBoxExchange = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PotentialFilter;

    public override void Initialize()
    {
        // Must match the default in Allows, which applies epic grade by itself while nothing is
        // saved.
        m_eDefaultGrade = ItemGrade_e.Epic;
        base.Initialize();
        for (int i = 0; i < s_kinds.Length; i++) m_checkBoxCategory[i].Set(LoadFilterInfo(m_strCategoryName + i, bDefaultActive: true), notify: false);
        m_checkBoxExchange.Set(LoadFilterInfo(m_strExchangeName, bDefaultActive: true), notify: false);
        // A hidden box keeps its loaded value, so confirming saves that setting unchanged.
        m_checkBoxExchange.Node.Active = HasTradeableItems;
    }

    /// <summary>Whether the settings allow this item. By default, these are all items up to epic grade.</summary>
    public static bool Allows(Item.Element food) =>
        Array.IndexOf(s_kinds, food.AbilityMeta.Item_type) is >= 0 and int kind && LoadFilterInfo(m_strCategoryName + kind, bDefaultActive: true)
        && LoadFilterInfo(m_strGradeName + ((int)food.AbilityMeta.Grade - 1), food.AbilityMeta.Grade <= ItemGrade_e.Epic)
        && (!food.AbilityMeta.Tradeable || LoadFilterInfo(m_strExchangeName, bDefaultActive: true));

    protected override string GetGradeName() => m_strGradeName;

    [Bound]
    void OnClickConfirm()
    {
        TakeGrades();
        for (int i = 0; i < s_kinds.Length; i++) SaveFilterInfo(m_strCategoryName + i, m_checkBoxCategory[i].Value);
        SaveFilterInfo(m_strExchangeName, m_checkBoxExchange.Value);
        // Sent after saving, so that a receiver that calls Allows gets the new settings.
        MessageSender.Instance.SmeltingPotentialFilter();
        SelfClose();
    }
}
