namespace Ardo.Auto;

/// <summary>The place to which the character is to walk.</summary>
public readonly record struct MoveControllerData(Vector3 vGoalPosition, int ZoneMetaID) : IAutoControllerData
{
    public eAUTO_TYPE GetAutoType() => eAUTO_TYPE.Move;
}
