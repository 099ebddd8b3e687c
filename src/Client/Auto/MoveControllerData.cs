/*
 * Gives a fixed walking goal that AutoPlayControlData reads through IWalkData to build a single
 * Move objective.
 */
namespace Ardo.Auto;

/// <summary>Parameters for walking to a position.</summary>
public readonly record struct MoveControllerData(Vector3 vGoalPosition, int ZoneMetaID) : IWalkData
{
    public int GoalZone => ZoneMetaID;

    public Vector3 GoalPosition => vGoalPosition;

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Move;
}
