/*
 * Restores the saved check boxes when initialized and, on confirmation, saves them and sends the
 * chosen categories, grades and tradeable option as a message. InventoryUI_Sell receives it and
 * replaces its selection. The base class handles the grades.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Selects all items of some categories and grades to be sold.</summary>
public sealed class InventoryUI_Sell_Filter : CommonFilter
{
    const string m_strCategoryName = "Sell_Filter_Category_", m_strGradeName = "Sell_Filter_Grade_", m_strTradableName = "Sell_Filter_Tradeable";

    /// <summary>
    /// Indexed like m_checkBoxCategory, so a box needs an entry here: the fifth one selects both
    /// Etc and Seed.
    /// </summary>
    static readonly Item.eCATEGORY[][] s_categories =
    [
        [Item.eCATEGORY.Equipment], [Item.eCATEGORY.Plate], [Item.eCATEGORY.Socket], [Item.eCATEGORY.Consumables], [Item.eCATEGORY.Etc, Item.eCATEGORY.Seed],
    ];

    public Toggle m_checkBoxTradable = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemSellFilter;

    public override void Initialize()
    {
        base.Initialize();
        // Without a saved setting, only the first category is checked.
        for (int i = 0; i < m_checkBoxCategory.Count; i++) m_checkBoxCategory[i].Set(LoadFilterInfo(m_strCategoryName + i, i == 0), notify: false);
        m_checkBoxTradable.Set(LoadFilterInfo(m_strTradableName, bDefaultActive: false), notify: false);
        m_checkBoxTradable.Node.Active = HasTradeableItems;
    }

    protected override string GetGradeName() => m_strGradeName;

    [Bound]
    void OnClickConfirm()
    {
        List<Item.eCATEGORY> kinds = [];
        for (int i = 0; i < m_checkBoxCategory.Count; i++)
        {
            SaveFilterInfo(m_strCategoryName + i, m_checkBoxCategory[i].Value);
            if (m_checkBoxCategory[i].Value) kinds.AddRange(s_categories[i]);
        }
        SaveFilterInfo(m_strTradableName, m_checkBoxTradable.Value);
        // TakeGrades also saves the grade boxes, so closing without confirming stores nothing.
        MessageSender.Instance.InventorySellFilter(kinds, TakeGrades(), m_checkBoxTradable.Value);
        SelfClose();
    }
}
