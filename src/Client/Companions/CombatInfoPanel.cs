using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>
/// Shows the stats of the selected pet or vehicle. When opened, it shows instead the stats of the equipped one, a comparison with the selected one, and the
/// bonus for the total level of all pets or vehicles.
/// </summary>
public abstract class CombatInfoPanel : Component
{
    public Button m_btnClose = null!, m_btnOpen = null!;

    /// <summary>The combat power from the equipped pet or vehicle and from the total-level bonus, in the opened and in the closed panel.</summary>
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
    /// <param name="nTotalLevel">The total level of all pets or vehicles.</param>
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
