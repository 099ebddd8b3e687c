using ardo_define;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Settings for the automatic selection of items to feed a potential.</summary>
public sealed class SmeltingUI_PotentialFilter : UIBase2D
{
    /// <summary>Check boxes in the order of <see cref="PotentialFilter.Types"/>.</summary>
    public List<Toggle> m_types = [];

    /// <summary>Check boxes of the grades, starting with the lowest one.</summary>
    public List<Toggle> m_grades = [];
    public Toggle m_exchange = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PotentialFilter;

    public override void Initialize()
    {
        for (int i = 0; i < m_grades.Count; i++)
        {
            int grade = i;
            On(m_grades[i].Changed, () => CommonFilter.SelectLower(m_grades, grade));
        }
        m_exchange.Node.Active = CommonFilter.HasTradeableItems;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        for (int i = 0; i < m_types.Count; i++) m_types[i].Value = PotentialFilter.GetType(i);
        for (int i = 0; i < m_grades.Count; i++) m_grades[i].Set(PotentialFilter.GetGrade((ItemGrade_e)(i + 1)), notify: false);
        m_exchange.Value = PotentialFilter.Exchange;
    }

    [Bound]
    void OnConfirm()
    {
        for (int i = 0; i < m_types.Count; i++)
            if (!m_types[i].Value || i < PotentialFilter.Types.Length) PotentialFilter.SetType(i, m_types[i].Value);
        for (int i = 0; i < m_grades.Count; i++) PotentialFilter.SetGrade((ItemGrade_e)(i + 1), m_grades[i].Value);
        PotentialFilter.Exchange = m_exchange.Value;
        MessageSender.Instance.SmeltingPotentialFilter();
        SelfClose();
    }
}
