using Ardo.World;

namespace Ardo.Auto;

/// <summary>An objective on the stack of the state machine.</summary>
public sealed record AutoObjective(eAutoObjective m_eObjective)
{
    public eAutoSearchOption m_eSearch { get; init; }

    /// <summary>Search range in metres for other monsters, which are fought near the objective's position if no target unit is found; 0 for none.</summary>
    public float m_SearchRange { get; init; }

    /// <summary>The position of the objective; zero if there is none.</summary>
    public Vector3 m_vTargetPosition { get; init; }

    public float m_radius { get; init; } = 1;

    public UnitController? m_targetUnitObj { get; init; }

    /// <summary>Whether the character must not use its vehicle, because an NPC walks with the character.</summary>
    public bool m_bOnFoot { get; init; }

    /// <summary>Whether the objective stays on the stack after its completion, to be repeated.</summary>
    public bool m_bInfinity { get; init; }

    /// <summary>The quest whose place is visited because it is on the way; 0 for other objectives.</summary>
    public int m_nViaQuest { get; init; }

    public bool IsNear(Vector3 here) => m_vTargetPosition == default || WalkPath.Distance(here, m_vTargetPosition) <= m_radius;
}
