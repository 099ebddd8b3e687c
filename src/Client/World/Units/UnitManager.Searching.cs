using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;
using unit_meta;
using zone_meta;

namespace Ardo.World;

// Finds units by type, place or team.
public sealed partial class UnitManager
{
    public UnitController? GetUnitByUnitMetaID(int nMetaId) => Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == nMetaId);

    /// <summary>Returns the nearest living unit with this meta id that meets a condition.</summary>
    public UnitController? GetUnitByConditionUnitMetaId(int nMetaId, Func<UnitController, bool> predicate, Vector3 pos) =>
        Units.Where(unit => unit.p_UnitData.UnitMetaData.Meta_id == nMetaId && !unit.p_UnitState.IsDead() && predicate(unit))
            .MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, pos));

    public List<UnitController> GetUnitByTeamId(long teamId) => [.. Units.Where(unit => unit.p_UnitData.TeamId.Value == teamId)];

    /// <summary>Returns all players and bots, including the player himself.</summary>
    public List<UnitController> GetAllUnitList() => [.. Units.Where(unit => unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Pc or UnitType_e.Bot)];

    public List<UnitController> GetAroundUnitList(UnitController around, float radius) =>
        [.. Units.Where(unit => unit != PC && Vector3.DistanceSquared(unit.p_Transform.Position, around.p_Transform.Position) < radius * radius)];

    public List<int> GetEngineInstanceID(UnitController.eControllerType type) =>
        [.. Units.Where(unit => unit.GetControllerType() == type).Select(unit => unit.p_UnitData.InstantID)];

    /// <summary>
    /// Returns the nearest target within a squared distance. If a direction is given, the target has to be within the angle around it. A unit with a large
    /// radius counts as nearer.
    /// </summary>
    public UnitController? GetNearestTargetUnit(UnitController origin, Vector3 dir, float fDistance, float fAngle, int metaId = 0,
        IReadOnlyCollection<int>? listIds = null, bool bMonster = false)
    {
        UnitController? best = null;
        float lowest = fDistance;
        foreach (UnitController unit in Units)
        {
            unit_data row = unit.p_UnitData.UnitMetaData;
            if (bMonster && row.UnitType is not (UnitType_e.Monster or UnitType_e.Boss or UnitType_e.Gimmick)) continue;
            if (metaId != 0 ? row.Meta_id != metaId : listIds?.Contains(row.Meta_id) == false) continue;
            if (!origin.p_UnitState.canAttackTarget(unit, bTarget: true) || !IsInCone(origin, dir, fAngle, unit)) continue;
            float score = Vector3.DistanceSquared(unit.p_Transform.Position, origin.p_Transform.Position) - (float)row.Radius * 0.5f;
            if (score <= fDistance) ShowBossHp(unit);
            if (score < lowest || (best is null && score == lowest)) (best, lowest) = (unit, score);
        }
        return best;
    }

    /// <summary>Returns the nearest living boss within this many metres of a unit; null for none.</summary>
    public UnitController? FindNearestBoss(UnitController unit, float distance)
    {
        UnitController? nearest = null;
        foreach (UnitController other in Everybody)
        {
            if (other.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss || other.p_UnitState.IsDead()) continue;
            float away = Vector3.Distance(other.p_Transform.Position, unit.p_Transform.Position);
            if (away < distance) (nearest, distance) = (other, away);
        }
        return nearest;
    }

    /// <summary>Returns the first enemy within a squared radius of a place; null for none.</summary>
    public UnitController? GetTargetUnitFromPosition(Vector3 pos, float radius) => Units.FirstOrDefault(unit =>
        unit.p_UnitData.UnitMetaData is { UnitType: UnitType_e.Monster or UnitType_e.Boss or UnitType_e.Gimmick } row
        && PC?.p_UnitState.canAttackTarget(unit, bTarget: true) == true
        && Vector3.DistanceSquared(unit.p_Transform.Position, pos) - row.Radius * 0.5 <= radius);

    public UnitController? GetNearGimmick(UnitController origin, float distance, float angle, Vector3 dir) => Units
        .Where(unit => unit != origin && unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Gimmick && !unit.p_UnitState.IsDead()
            && IsInCone(origin, dir, angle, unit))
        .Select(unit =>
            (Unit: unit, Distance: Vector3.Distance(unit.p_Transform.Position, origin.p_Transform.Position) - unit.p_UnitData.UnitMetaData.Radius * 0.5))
        .Where(near => near.Distance <= distance).OrderBy(near => near.Distance).FirstOrDefault().Unit;

    /// <summary>
    /// Returns all units except the player in a sector, and the point at which each of them is hit.
    /// The sector lies between two distances from the origin, and between two angles to the pivot's direction.
    /// </summary>
    public List<(UnitController Unit, Vector3 Point)> GetUnitsInSector(UnitController pivot, float fMin, float fMax, int nStartAngle,
        int nEndAngle, Vector3 origin) =>
    [
        .. Units.Where(unit =>
        {
            Vector3 way = unit.p_Transform.Position - origin;
            (float x, float z) = (Vector3.Dot(way, pivot.p_Transform.Right), Vector3.Dot(way, pivot.p_Transform.Forward));
            return unit != PC && HitArea.InSector(x, z, unit.p_UnitData.UnitMetaData.Radius, fMin, fMax, nStartAngle, nEndAngle);
        }).Select(unit => (unit, HitDetection.PointOn(unit, origin))),
    ];

    public static bool IsPropOrFlag(UnitController unit) => unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Prop or UnitType_e.Flag;

    public bool IsSameJob(item_data? row) => PC is not null && row is not null && InventoryManager.IsMatchJob(row);

    /// <summary>Tells the minimap that a unit has appeared, disappeared or died. Does so only in guild wars and in the prologue.</summary>
    public void SendMinimapUpdateUnit(int nInstantId, InGameInfoMinimapUnit.eSTATE state, int nMetaId)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (!IsPc(nInstantId) && (world.IsGuildWar || world.ZoneMetaData is zone_data { Prologue: true }))
            MessageSender.Instance.GameUpdateMinimapUnit(nInstantId, state, nMetaId);
    }

    /// <summary>Shows the health bar of a boss that is within reach, unless another one is open.</summary>
    static void ShowBossHp(UnitController unit)
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) == false)
            GameManager.SetTarget(unit.p_UnitData.UnitMetaData.ExceptionType, unit.p_UnitData.InstantID);
    }

    static bool IsInCone(UnitController origin, Vector3 dir, float angle, UnitController unit) =>
        dir == Vector3.Zero
        || Vector3.Dot(SpaceMath.Normalize(dir with { Y = 0 }), LogicFunc.GetTargetDir(unit.p_Transform.Position, origin.p_Transform.Position))
            >= MathF.Cos(float.DegreesToRadians(Math.Min(angle, 360) / 2));
}
