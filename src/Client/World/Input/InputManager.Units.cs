using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using gimmick_meta;
using unit_meta;

namespace Ardo.World;

// A tap on somebody: on a foe it aims, to anybody else the character goes.
public sealed partial class InputManager
{
    /// <summary>A finger is wider than what it points at.</summary>
    const float FINGER = 0.25f;

    /// <summary>How far one speaks to somebody without pointing there.</summary>
    const float SPEAKS = 3;

    /// <summary>Whom the finger came down on.</summary>
    readonly List<int> m_listTouchUnit = [];

    /// <summary>The name or sign that the finger came down on.</summary>
    UnitStatusItemTouch? m_pStatusTouch;

    static bool MaySelect => UIManager.Instance?.GetOpenWindow(eUI_TYPE.Picture) is null;

    /// <summary>All units under a point of the screen that no scenery hides, the nearest first.</summary>
    public static List<UnitController> UnitsAt(Vector2 pos)
    {
        if (View?.MainCamera is not { } camera || UnitManager.Instance is not { } manager) return [];
        Ray ray = camera.RayAt(pos);
        float free = Physics.Cast(ray, camera.Far, Layers.Mask("Background_ViewBlock_Passless", "Background_Terrain"), out Hit hit) ? hit.Distance + 1 : camera.Far;
        return [.. manager.Units.Where(unit => unit != manager.PC && unit.Node.ActiveInTree).Select(unit => (Unit: unit, Distance: DistanceTo(unit, ray)))
            .Where(met => met.Distance < free).OrderBy(met => met.Distance).Select(met => met.Unit)];
    }

    /// <summary>A short touch that something on the screen took, but that is meant for who stands behind it; whether anybody does.</summary>
    public bool Tap(Vector2 pos)
    {
        TouchStartUnit(pos);
        return TouchEndUnit(pos);
    }

    void TouchStartUnit(Vector2 pos)
    {
        m_listTouchUnit.Clear();
        m_pStatusTouch = MaySelect ? UnitStatusUI.TouchAt(pos) : null;
        if (MaySelect) m_listTouchUnit.AddRange(UnitsAt(pos).Select(unit => unit.p_UnitData.InstantID));
    }

    /// <summary>Only who is still under the finger is meant, and of several the one in front. Whether anybody was.</summary>
    bool TouchEndUnit(Vector2 pos)
    {
        if (m_pStatusTouch.Live() is { } status && UnitStatusUI.TouchAt(pos) == status)
        {
            status.Touch();
            return true;
        }
        if (m_listTouchUnit.Count == 0) return false;
        foreach (UnitController unit in UnitsAt(pos).Where(unit => m_listTouchUnit.Contains(unit.p_UnitData.InstantID)))
        {
            unit_data row = unit.p_UnitData.UnitMetaData;
            bool player = unit.GetControllerType() == UnitController.eControllerType.PLAYER, foe = row.UnitType is UnitType_e.Monster or UnitType_e.Boss;
            if (Approaches(row)) AutoPlayManager.Instance.PlayAuto(new(unit));
            else if ((player || foe) && !unit.p_UnitState.IsDead() && !row.Not_selectable && (foe || Pc?.p_UnitState.canAttackTarget(unit, bTarget: true) == true)) Pc?.p_TargetProcessor?.SetTarget(unit, 0);
            else if (!player) continue;
            if (player) MessageSender.Instance.CharChoiceEnable([.. m_listTouchUnit]);
            return true;
        }
        return false;
    }

    /// <summary>The nearest one ahead who has something to say; none in a fight.</summary>
    static UnitController? FindListener()
    {
        if (Pc is not { } pc || pc.p_TargetProcessor?.IsTarget() == true || UnitManager.Instance?.GetAroundUnitList(pc, SPEAKS) is not { Count: > 0 } around) return null;
        if (around.Exists(unit => pc.p_UnitState.canAttackTarget(unit, bTarget: true))) return null;
        return around.Where(unit => unit.p_UnitData.UnitMetaData is { UnitType: UnitType_e.Npc, Not_selectable: false } && Vector3.Dot(LogicFunc.GetTargetDir(unit.p_Transform.Position, pc.p_Transform.Position), pc.p_Transform.Forward) > 0)
            .MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, pc.p_Transform.Position));
    }

    /// <summary>Whether one goes there to talk or to use it.</summary>
    static bool Approaches(unit_data row) => row.UnitType switch
    {
        UnitType_e.Npc => !row.Not_selectable,
        UnitType_e.Crops => true,
        UnitType_e.Gimmick => MetaTable.Instance.Get<gimmick_data>(row.Unit_ex_meta_id) is { } gimmick && gimmick.Type is not (GimmickType_e.Fishing or GimmickType_e.SeaFishing),
        _ => false,
    };

    /// <summary>Where a line passes a unit, which stands upright and round; infinite when it misses.</summary>
    internal static float DistanceTo(UnitController unit, Ray ray)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        (Vector3 foot, float height, float radius) = (unit.p_Transform.Position, (float)Math.Max(row.Height, 0.5), (float)Math.Max(row.Radius, 0.3) + FINGER);
        Vector3 away = foot - ray.Origin;
        // Nearest to the axis as seen from above; from straight above anywhere.
        float flat = ray.Direction.X * ray.Direction.X + ray.Direction.Z * ray.Direction.Z;
        float along = flat > 1e-6f ? (away.X * ray.Direction.X + away.Z * ray.Direction.Z) / flat : away.Length();
        Vector3 nearest = ray.Origin + ray.Direction * along - foot;
        bool meets = along > 0 && (nearest with { Y = 0 }).Length() < radius && nearest.Y > -FINGER && nearest.Y < height + FINGER;
        return meets ? along : float.PositiveInfinity;
    }
}
