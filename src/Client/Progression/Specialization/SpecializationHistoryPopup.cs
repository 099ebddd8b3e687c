using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>Shows the combat power from deployed friends, and its change by the last daily update.</summary>
public sealed class SpecializationHistoryPopup : UIBase2D, IUIParam<SpecializationHistoryPopup.Param>
{
    public Label m_lblDeployPow = null!, m_lblGradePow = null!;
    public ChangeMark m_deployChange = null!, m_gradeChange = null!;

    /// <summary>Button to the specialization window; hidden if this popup was opened from there.</summary>
    public Node m_objLinkRoot = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationHistoryPopup;

    public void Set(Param param)
    {
        m_objLinkRoot.Active = param.isShowOnce;
        if (SpecializationManager.Instance is not { } manager) return;
        int helpers = manager.GetDeployCP(isCurrent: true), company = SpecializationManager.GetDeployGradeCP(manager.deployPoint);
        (m_lblDeployPow.Text, m_lblGradePow.Text) = (UiFormat.Number(helpers), UiFormat.Number(company));
        m_deployChange.Set(helpers - manager.GetDeployCP(isCurrent: false));
        m_gradeChange.Set(company - SpecializationManager.GetDeployGradeCP(manager.prevDeployPoint));
    }

    [Bound]
    void OnClickLink()
    {
        UIManager.Instance?.Open<SpecializationUI, SpecializationUI.Param>(eUI_TYPE.Specialization, new(DisplayUIType_e.Specialization_Enhance));
        SelfClose();
    }

    /// <param name="isShowOnce">Whether the popup was opened from the main screen.</param>
    public readonly record struct Param(bool isShowOnce);
}
