using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

// Whoever stands before somebody sees what there is to do.
public sealed partial class UnitStatusBarItem
{
    const float APPROACH_TIME = 0.2f, SIGN_HEIGHT = 0.4f;

    /// <summary>The square of the metres from which the sign shows.</summary>
    const float m_fApproachRadius = 2;

    /// <summary>The round sign, and the picture on it.</summary>
    public Sprite m_objApproach = null!, m_objClick = null!;

    /// <summary>Lie on the sign and on the name.</summary>
    public UnitStatusItemTouch m_pApproachClick01 = null!, m_pApproachClick02 = null!;

    bool m_bApproachUnit;
    float m_fUpdateApproachSerchTime;

    /// <summary>What takes a tap at a point of the screen.</summary>
    public UnitStatusItemTouch? TouchAt(Camera camera, Vector2 pos) =>
        !m_bApproachUnit ? null : m_pApproachClick01.Covers(camera, pos) ? m_pApproachClick01 : m_pApproachClick02.Covers(camera, pos) ? m_pApproachClick02 : null;

    void SetApproach(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        m_bApproachUnit = row.UnitType is UnitType_e.Npc or UnitType_e.Gimmick or UnitType_e.Crops && !row.Not_selectable;
        m_pApproachClick01.SetController(m_bApproachUnit ? unit : null);
        m_pApproachClick02.SetController(m_bApproachUnit ? unit : null);
        (m_objApproach.Active, m_fUpdateApproachSerchTime) = (false, 0);
    }

    void UpdateApproachIcon(Camera camera)
    {
        if (!m_bApproachUnit || Unit is not { } unit || UnitManager.Instance?.PC is not { } pc) return;
        unit_data row = unit.p_UnitData.UnitMetaData;
        // Before the feet, so that it hides neither the face nor the name.
        if (m_objApproach.Active) m_objApproach.Node.Position = unit.p_Transform.Position + new Vector3(0, SIGN_HEIGHT, 0) - (camera.Node.Forward * (float)row.Radius);
        m_fUpdateApproachSerchTime -= Clock.Delta;
        if (m_fUpdateApproachSerchTime > 0) return;
        m_fUpdateApproachSerchTime += APPROACH_TIME;
        bool talks = m_eStatusType == UnitStatusUI.eSTATUS_TYPE.QuestDialog;
        Vector3 way = (pc.p_Transform.Position - unit.p_Transform.Position) with { Y = 0 };
        m_objApproach.Active = (talks || row.Interactive_icon != interactive_icon_type.none) && way.LengthSquared() < m_fApproachRadius
            && UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) != true && !pc.p_UnitState.IsGather();
        if (m_objApproach.Active) m_objClick.SpriteName = MarkLook.GetInteractiveIcon(talks ? interactive_icon_type.talk : row.Interactive_icon);
    }
}
