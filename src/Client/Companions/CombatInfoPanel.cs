using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>
/// The stats of the selected pet or vehicle. The opened panel shows the stats of the equipped one instead, the selected one compared with it, and the bonus for
/// the levels of all.
/// </summary>
public abstract class CombatInfoPanel : Component
{
    public Button m_btnClose = null!, m_btnOpen = null!;

    /// <summary>
    /// The combat power that the player gets from the equipped pet or vehicle and from the levels of all, in the opened and in the closed panel.
    /// </summary>
    public Label m_lbPowerOpenNumber = null!, m_lbPowerCloseNumber = null!;

    /// <summary>The opened panel, and the closed one.</summary>
    public Node m_objInfo = null!, m_objOpneInfo = null!;

    /// <summary>The stats of the equipped pet or vehicle, and the stats of the selected one compared with them.</summary>
    public RowPool<StatLine> m_pAbilityInfoContainer = null!, m_abilityContainerCompare = null!;

    /// <summary>The combat power of the selected pet or vehicle; part of the comparison.</summary>
    public Label m_lbPower = null!;

    /// <summary>The heading of the comparison.</summary>
    public Node m_objCompare = null!;

    public TotalLevelComponent m_pTotalLevelComponent = null!;

    public void Initialize()
    {
        m_btnClose.Clicked.Add(() => Open(bOpen: false));
        m_btnOpen.Clicked.Add(() => Open(bOpen: true));
        Open(bOpen: false);
    }

    /// <param name="equipped">The stats of the equipped pet or vehicle, and its combat power.</param>
    /// <param name="compared">The stats of the selected one compared with them, and its combat power; null if it is the equipped one.</param>
    /// <param name="nTotalLevel">The sum of the levels of all.</param>
    protected void Show((IEnumerable<StatLine> Stats, int Power) equipped, (IEnumerable<StatLine> Stats, int Power)? compared, int nTotalLevel)
    {
        m_pAbilityInfoContainer.Fill(equipped.Stats);
        m_abilityContainerCompare.Fill(compared?.Stats ?? []);
        m_objCompare.Active = compared is not null;
        m_lbPower.Text = UiFormat.Number(compared?.Power ?? 0);
        m_pTotalLevelComponent.SetData(nTotalLevel);
        m_lbPowerOpenNumber.Text = m_lbPowerCloseNumber.Text = UiFormat.Number(equipped.Power + m_pTotalLevelComponent.CombatPower);
    }

    void Open(bool bOpen) => (m_objInfo.Active, m_objOpneInfo.Active) = (bOpen, !bOpen);
}
