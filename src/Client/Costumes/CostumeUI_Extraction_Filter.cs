using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo.Costumes;

/// <summary>Selects the slots and grades of the costumes that the extraction window lists. A choice counts only once it is confirmed.</summary>
public sealed class CostumeUI_Extraction_Filter : UIBase2D, IUIParam<CostumeUI_Extraction_Filter.Filter>
{
    public CostumeFilter m_checkBoxes = null!;

    Filter m_filter = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction_Filter;

    public void Set(Filter param)
    {
        m_filter = param;
        m_checkBoxes.Set(param.listCostumeIndex, param.listGrade);
    }

    [Bound]
    void OnClickConfirm()
    {
        (m_filter.listCostumeIndex, m_filter.listGrade) = ([.. m_checkBoxes.Slots], [.. m_checkBoxes.Grades]);
        m_filter.callBack();
        SelfClose();
    }

    public sealed class Filter
    {
        /// <summary>The grades to list. Legendary costumes are excluded by default, because an extraction uses the costume up.</summary>
        public List<ItemGrade_e> listGrade = [ItemGrade_e.Magic, ItemGrade_e.Rare, ItemGrade_e.Epic, ItemGrade_e.Unique];

        public List<costume_equip_index_e> listCostumeIndex = [.. CostumeFilter.AllSlots];

        /// <summary>Called when the player has confirmed a choice.</summary>
        public Action callBack = static () => { };

        public bool Passes(CostumeData data) =>
            listGrade.Contains(data.Grade) && listCostumeIndex.Contains(CostumeLookups.GetCostumeTypeFromCostumeMeta(data.First));
    }
}
