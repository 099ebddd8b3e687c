using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>Base of the filters that select items by category and grade. The settings are saved on this device.</summary>
public abstract class CommonFilter : UIBase2D
{
    public List<Toggle> m_checkBoxCategory = [];

    /// <summary>Check boxes of the grades, starting with the lowest one.</summary>
    public List<Toggle> m_checkBoxGrade = [];

    /// <summary>The highest grade that is selected by default.</summary>
    public ItemGrade_e m_eDefaultGrade = ItemGrade_e.Normal;

    /// <summary>Number of low grades that the template leaves out.</summary>
    public int m_GradAddIndex;

    /// <summary>Whether any item can be exchanged between players. If there is none, the filters don't show their option for such items.</summary>
    protected static bool HasTradeableItems => MetaTable.Instance.All<item_data>().Any(item => item.Tradeable);

    public override void Initialize()
    {
        for (int i = 0; i < m_checkBoxGrade.Count; i++)
        {
            int box = i, grade = i + m_GradAddIndex;
            m_checkBoxGrade[i].Set(LoadFilterInfo(GetGradeName() + grade, (int)m_eDefaultGrade > grade), notify: false);
            On(m_checkBoxGrade[i].Changed, () => OnClickGrade(box));
        }
    }

    public static bool LoadFilterInfo(string strFilterName, bool bDefaultActive) => Preferences.GetInt(strFilterName, bDefaultActive ? 1 : 0) == 1;

    public static void SaveFilterInfo(string strFilterName, bool bActive) => Preferences.Set(strFilterName, bActive ? 1 : 0);

    /// <summary>Returns a preference name for the current character.</summary>
    public static string GetPCDBIDName(string Name) => $"{Name}_{DataManager.Instance.Access<Data.Account>().CharacterDbID}_";

    /// <summary>If the grade at this index is selected, also selects all lower ones.</summary>
    protected virtual void OnClickGrade(int nIndex)
    {
        if (!m_checkBoxGrade[nIndex].Value) return;
        for (int i = 0; i < nIndex; i++) m_checkBoxGrade[i].Set(true, notify: false);
    }

    /// <summary>Returns the preference name of the selected grades.</summary>
    protected abstract string GetGradeName();

    /// <summary>Returns the selected grades and saves them.</summary>
    protected List<ItemGrade_e> TakeGrades()
    {
        List<ItemGrade_e> grades = [];
        for (int i = 0; i < m_checkBoxGrade.Count; i++)
        {
            int grade = i + m_GradAddIndex;
            SaveFilterInfo(GetGradeName() + grade, m_checkBoxGrade[i].Value);
            if (m_checkBoxGrade[i].Value) grades.Add((ItemGrade_e)(grade + 1));
        }
        return grades;
    }
}
