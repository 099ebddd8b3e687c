using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Name and health over one unit; always of the same size on the screen.</summary>
public sealed class UnitStatusBarItem : Component
{
    const float ABOVE = 0.2f, FARTHEST = 26, SHOW_HEALTH_MAXTIME = 5;

    public Label m_lbName = null!;
    public Bar m_progressHpBar = null!;

    UnitController m_UnitController = null!;
    bool m_bActiveHelth;
    float m_fShowHelthTime;

    /// <summary>What the unit is to the player.</summary>
    public static Color ColorOf(UnitController unit)
    {
        unit_data row = unit.UnitData.UnitMetaData;
        if (unit is PCController) return ConfigData.UIColor.UNIT_NAME_PC;
        if (unit is OtherPCController) return ConfigData.UIColor.UNIT_NAME_OTHER_MEMBER;
        return row switch
        {
            { ExceptionType: UnitExceptionType_e.FieldBoss } => ConfigData.UIColor.UNIT_NAME_FIELD_BOSS_MONSTER,
            { ExceptionType: UnitExceptionType_e.EliteUnit } => ConfigData.UIColor.UNIT_NAME_ELITE_MONSTER,
            { UnitType: UnitType_e.Monster or UnitType_e.Boss } => ConfigData.UIColor.UNIT_NAME_MONSTER_ACTIVE,
            _ => ConfigData.UIColor.UNIT_NAME_NPC,
        };
    }

    public void Set(UnitController unit, bool bActiveHelth)
    {
        (m_UnitController, m_bActiveHelth, m_fShowHelthTime) = (unit, bActiveHelth, 0);
        m_lbName.Text = Label.Escape(unit is OtherPCController ? unit.UnitData.UnitName : unit.UnitData.UnitMetaData.Meta_name ?? "");
        m_lbName.Color = ColorOf(unit);
        m_progressHpBar.SetValue(unit.UnitData.HealthPercent, notify: false);
    }

    /// <summary>Health shows for a while after it has changed.</summary>
    public void SetHelth(float fHealthPer)
    {
        if (m_progressHpBar.Value == fHealthPer) return;
        m_fShowHelthTime = SHOW_HEALTH_MAXTIME;
        m_progressHpBar.Value = fHealthPer;
    }

    /// <summary>Hangs over its unit and faces the camera.</summary>
    public void Follow(Camera camera)
    {
        m_fShowHelthTime -= Clock.Delta;
        UnitController unit = m_UnitController;
        Vector3 place = unit.p_Transform.Position + Vector3.UnitY * ((float)unit.UnitData.UnitMetaData.Height + ABOVE);
        float distance = Vector3.Dot(place - camera.Node.Position, camera.Node.Forward);
        Node.Active = distance > camera.Near && distance < FARTHEST && (unit is OtherPCController || !unit.UnitState.IsDead());
        if (!Node.Active) return;
        m_progressHpBar.Node.Active = m_bActiveHelth && m_fShowHelthTime > 0;
        (Node.Position, Node.Rotation) = (place, camera.Node.Rotation);
        // A canvas unit in the world is as large as one on the screen.
        float unitSize = 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Canvas.Height;
        Node.LocalScale = new(unitSize / Node.Parent!.Scale.X);
    }
}
