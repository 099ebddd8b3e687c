using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Settings for the automatic selection of items to consume for a socket item. They are saved for each character.</summary>
public sealed class SocketUI_UpgradeFilter : CommonFilter
{
    const string m_strCategoryName = "SocketUI_UpgradeFilter_Category_", m_strGradeName = "SocketUI_UpgradeFilter_Grade_",
        m_strAwakeName = "SocketUI_UpgradeFilter_Awake";

    /// <summary>The selectable item types, in the order of their check boxes.</summary>
    static readonly ItemType_e[] s_kinds = [ItemType_e.SocketItem, ItemType_e.Dragonjewel_growstone];

    public Toggle m_checkBoxAwake = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SocketUgradeFilter;

    public override void Initialize()
    {
        base.Initialize();
        for (int i = 0; i < s_kinds.Length; i++) m_checkBoxCategory[i].Set(IsOn(m_strCategoryName, i, true), notify: false);
        m_checkBoxAwake.Set(LoadFilterInfo(GetPCDBIDName(m_strAwakeName), bDefaultActive: false), notify: false);
    }

    /// <summary>Whether the settings allow this item. By default, these are normal-grade items that aren't awakened.</summary>
    public static bool Allows(Item.Element food) =>
        Array.IndexOf(s_kinds, food.AbilityMeta.Item_type) is >= 0 and int kind && IsOn(m_strCategoryName, kind, true)
        && IsOn(m_strGradeName, (int)food.AbilityMeta.Grade - 1, food.AbilityMeta.Grade == ItemGrade_e.Normal)
        && (food.Awaken == 0 || LoadFilterInfo(GetPCDBIDName(m_strAwakeName), bDefaultActive: false));

    protected override string GetGradeName() => GetPCDBIDName(m_strGradeName);

    static bool IsOn(string name, int box, bool usual) => LoadFilterInfo(GetPCDBIDName(name) + box, usual);

    [Bound]
    void OnClickConfirm()
    {
        TakeGrades();
        for (int i = 0; i < s_kinds.Length; i++) SaveFilterInfo(GetPCDBIDName(m_strCategoryName) + i, m_checkBoxCategory[i].Value);
        SaveFilterInfo(GetPCDBIDName(m_strAwakeName), m_checkBoxAwake.Value);
        MessageSender.Instance.SocketUpgradeFilter();
        SelfClose();
    }
}
