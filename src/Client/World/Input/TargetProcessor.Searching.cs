using Ardo.Data;

namespace Ardo.World;

// Whom the player means: the nearest one in the direction of the pad. In towns nobody is searched for.
public sealed partial class TargetProcessor
{
    const float MONSTER_DISTANCE = 1000;

    /// <summary>Metres in which a place to fish is looked for.</summary>
    public float m_fFishDistance = 100;

    /// <summary>The nearest of these kinds, or of all.</summary>
    public void FindTarget(IReadOnlyCollection<int>? listTargetID)
    {
        if (!World.IsTown) SetTarget(Nearest(m_fDistance, 0, listTargetID), 0);
    }

    /// <summary>The nearest of one kind or of all, within the square of a distance or of the usual one.</summary>
    public void FindTarget(int TargetMetaID, float fDistance)
    {
        if (!World.IsTown) SetTarget(TryFindTarget(TargetMetaID, fDistance), 0);
    }

    /// <summary>In a duel it is always the other one, however far away.</summary>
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

    /// <summary>The nearest place to fish.</summary>
    public void setFishingTarget()
    {
        InitTargetInfo();
        if (m_Owner is not { } owner) return;
        SetTarget(
            UnitManager.Instance?.Units.OfType<GimmickController>().Where(unit => unit.IsFishingSpot && Away(unit) <= m_fFishDistance).MinBy(Away),
            (int)Mark.Fishing);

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
