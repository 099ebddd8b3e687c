/*
 * Computes the IAudibleUnit values afresh on each read, so they follow the unit's movement and a
 * change of the player's character.
 */
using Ardo.Options;
using unit_meta;

namespace Ardo.World;

// Provides the sound system with data about the unit.
public abstract partial class UnitController : IAudibleUnit
{
    unit_data IAudibleUnit.UnitMetaData => p_UnitData.UnitMetaData;

    bool IAudibleUnit.IsOwn => this == UnitManager.Instance?.PC;

    bool IAudibleUnit.IsOnShow => GetControllerType() == eControllerType.SKILL_PLAYER;

    /// <summary>
    /// Without a player character the result is 0, just as for the player's own unit.
    /// </summary>
    float IAudibleUnit.DistanceToPlayer =>
        UnitManager.Instance?.PC is { } pc ? Vector3.Distance(pc.p_Transform.Position, p_Transform.Position) : 0;
}
