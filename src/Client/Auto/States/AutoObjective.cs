using Ardo.World;

namespace Ardo.Auto;

/// <summary>One thing on the pile of a run that states lead.</summary>
public sealed record AutoObjective(eAutoObjective m_eObjective)
{
    public eAutoSearchOption m_eSearch { get; init; }

    /// <summary>Metres round the place in which anybody will do, when nobody of those who are wanted is there.</summary>
    public float m_SearchRange { get; init; }

    /// <summary>Zero for none.</summary>
    public Vector3 m_vTargetPosition { get; init; }

    public float m_radius { get; init; } = 1;

    public UnitController? m_targetUnitObj { get; init; }

    /// <summary>Whoever walks along can't ride.</summary>
    public bool m_bOnFoot { get; init; }

    /// <summary>It stays on the pile, however often it is done.</summary>
    public bool m_bInfinity { get; init; }

    public bool IsNear(Vector3 here) => m_vTargetPosition == default || WalkPath.Distance(here, m_vTargetPosition) <= m_radius;
}
