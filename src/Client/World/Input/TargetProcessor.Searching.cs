using Ardo.Data;

namespace Ardo.World;

// Searches for a target: the nearest unit in the direction of the pad. In towns there are no targets.
public sealed partial class TargetProcessor
{
    const float MONSTER_DISTANCE = 1000;

    /// <summary>Distance in metres within which a fishing spot is searched for.</summary>
    public float m_fFishDistance = 100;

    /// <summary>Selects the nearest unit of these types, or of any type if the list is null.</summary>
    public void FindTarget(IReadOnlyCollection<int>? listTargetID)
    {
        if (!World.IsTown) SetTarget(Nearest(m_fDistance, 0, listTargetID), 0);
    }

    /// <summary>Selects the nearest unit of a type; 0 stands for any type. The distance is squared; 0 stands for the default.</summary>
    public void FindTarget(int TargetMetaID, float fDistance)
    {
        if (!World.IsTown) SetTarget(TryFindTarget(TargetMetaID, fDistance), 0);
    }

    /// <summary>Returns the nearest suitable unit. In a duel that is always the opponent, however far away he is.</summary>
    public UnitController? TryFindTarget(int TargetMetaID, float fDistance) => DataManager.Instance.Access<FieldPvp>().GetPvpInfoPC() is { } duel
        ? UnitManager.Instance?.GetUnit(duel.OtherInstantId)
        : Nearest(fDistance == 0 ? m_fDistance : fDistance, TargetMetaID);

    public void FindTargetToDistance(int TargetMetaID, float fDistance)
    {
        if (!World.IsTown) SetTarget(Nearest(fDistance, TargetMetaID), 0);
    }

    public void FindTargetMonster()
    {
        if (!World.IsTown) SetTarget(Nearest(MONSTER_DISTANCE, 0, bMonster: true), 0);
    }

    public UnitController? FindTargetFromPosition(Vector3 position, float fRadius) =>
        World.IsTown ? null : UnitManager.Instance?.GetTargetUnitFromPosition(position, fRadius);

    /// <summary>Selects the nearest fishing spot.</summary>
    public void setFishingTarget()
    {
        InitTargetInfo();
        SetTarget(FindFishingSpot(), (int)Mark.Fishing);
    }

    /// <summary>Returns the nearest fishing spot; null if there is none in range.</summary>
    public GimmickController? FindFishingSpot()
    {
        if (m_Owner is not { } owner) return null;
        return UnitManager.Instance?.Units.OfType<GimmickController>().Where(unit => unit.IsFishingSpot && Away(unit) <= m_fFishDistance).MinBy(Away);

        float Away(UnitController unit) => Vector3.Distance(unit.p_Transform.Position, owner.p_Transform.Position);
    }

    UnitController? Nearest(float distance, int metaId, IReadOnlyCollection<int>? ids = null, bool bMonster = false)
    {
        Vector3 dir = InputManager.Instance?.GetDirectionByPad() ?? Vector3.Zero;
        return m_Owner is { } owner
            ? UnitManager.Instance?.GetNearestTargetUnit(owner, dir, distance, m_fAngle, metaId, ids, bMonster)
            : null;
    }
}
