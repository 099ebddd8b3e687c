using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;
using unit_meta;
using zone_meta;

namespace Ardo.World;

// Who is where, and whom somebody would turn to.
public sealed partial class UnitManager
{
    /// <summary>The first unit of this kind.</summary>
    public UnitController? GetUnitByUnitMetaID(int nMetaId) => Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == nMetaId);

    /// <summary>The nearest living one of this kind that passes.</summary>
    public UnitController? GetUnitByConditionUnitMetaId(int nMetaId, Func<UnitController, bool> predicate, Vector3 pos) =>
        Units.Where(unit => unit.p_UnitData.UnitMetaData.Meta_id == nMetaId && !unit.p_UnitState.IsDead() && predicate(unit))
            .MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, pos));

    public List<UnitController> GetUnitByTeamId(long teamId) => [.. Units.Where(unit => unit.p_UnitData.TeamId.Value == teamId)];

    /// <summary>All players, also the own one.</summary>
    public List<UnitController> GetAllUnitList() => [.. Units.Where(unit => unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Pc or UnitType_e.Bot)];

    public List<UnitController> GetAroundUnitList(UnitController around, float radius) =>
        [.. Units.Where(unit => unit != PC && Vector3.DistanceSquared(unit.p_Transform.Position, around.p_Transform.Position) < radius * radius)];

    public List<int> GetEngineInstanceID(UnitController.eControllerType type) =>
        [.. Units.Where(unit => unit.GetControllerType() == type).Select(unit => unit.p_UnitData.InstantID)];

    /// <summary>
    /// The best target: near, within the limit of the squared distance, and within the angle when there is a direction.
    /// Whoever is wide counts as nearer.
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

    /// <summary>The nearest living great foe within so many metres of somebody.</summary>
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

    /// <summary>The first enemy around a place.</summary>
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

    /// <summary>Everybody but the player within two distances of a point and two angles from where the pivot looks, each with where he is met.</summary>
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

    /// <summary>Whether the player's class can use an item.</summary>
    public bool IsSameJob(item_data? row) => PC is not null && row is not null && InventoryManager.IsMatchJob(row);

    /// <summary>Tells the map of wars and of the prologue who comes, goes and falls.</summary>
    public void SendMinimapUpdateUnit(int nInstantId, InGameInfoMinimapUnit.eSTATE state, int nMetaId)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (!IsPc(nInstantId) && (world.IsGuildWar || world.ZoneMetaData is zone_data { Prologue: true }))
            MessageSender.Instance.GameUpdateMinimapUnit(nInstantId, state, nMetaId);
    }

    /// <summary>Great foes show their gauge as soon as they could be aimed at; one that is shown keeps its place.</summary>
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
