using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Shows over a bathing unit how far the pool's buff has grown. Closes when the pool has no buff any more.</summary>
public sealed class UnitProgressSpaUI : UIBase3D, IUIParam<UnitProgressSpaUI.UnitProgressSpaParam>
{
    /// <summary>Distance above the unit's head in metres.</summary>
    const float ABOVE = 0.45f;

    public Bar m_pbBar = null!;
    public Label m_lbBuffValue = null!;

    UnitController? m_pUnit;
    SpaInfo? m_pSpaInfo;

    public readonly record struct UnitProgressSpaParam(int UnitInstanceId, SpaInfo Info);

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitProgressSpaBar;

    public override void Initialize()
    {
    }

    public override void Destroy() => (m_pUnit, m_pSpaInfo) = (null, null);

    public void Set(UnitProgressSpaParam param) =>
        (m_pUnit, m_pSpaInfo) = (UnitManager.Instance?.GetUnit(param.UnitInstanceId), param.Info);

    protected override void LateStep()
    {
        if (m_pUnit.Live() is not { } unit || m_pSpaInfo?.IsBuff != true || HotSpotManager.Instance.GetBathSpaTimeStepInfo() is not { } stay)
        {
            UIManager.Instance?.Close(GetUIType());
            return;
        }
        (m_pbBar.Value, m_lbBuffValue.Text) = (stay.Value, stay.Desc);
        if (View is { } camera)
            WorldWidget.Place(m_pbBar.Node, unit.p_Transform.Position + Vector3.UnitY * ((float)unit.p_UnitData.UnitMetaData.Height + ABOVE), camera);
    }
}
