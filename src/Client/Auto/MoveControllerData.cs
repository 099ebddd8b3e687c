namespace Ardo.Auto;

/// <summary>The place to which the character is to walk.</summary>
public readonly record struct MoveControllerData(Vector3 vGoalPosition, int ZoneMetaID) : IWalkData
{
    public int GoalZone => ZoneMetaID;

    public Vector3 GoalPosition => vGoalPosition;

    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Move;
}
