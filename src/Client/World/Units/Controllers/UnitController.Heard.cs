/*
 * Answers IHeardUnit from the unit's own data and position; the members are explicit, so only code
 * holding an IHeardUnit reference can read them.
 */
using Ardo.Options;
using unit_meta;

namespace Ardo.World;

// How the unit is heard.
public abstract partial class UnitController : IHeardUnit
{
    unit_data IHeardUnit.UnitMetaData => p_UnitData.UnitMetaData;

    bool IHeardUnit.IsOwn => this == UnitManager.Instance?.PC;

    bool IHeardUnit.IsOnShow => GetControllerType() == eControllerType.SKILL_PLAYER;

    /// <summary>
    /// Measured in a straight line, height included; 0 if there is no player character.
    /// </summary>
    float IHeardUnit.DistanceToPlayer =>
        UnitManager.Instance?.PC is { } pc ? Vector3.Distance(pc.p_Transform.Position, p_Transform.Position) : 0;
}
