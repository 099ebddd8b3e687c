namespace Ardo.Auto;

/// <summary>Parameters of an activity that only walks to a position.</summary>
public interface IWalkData : IAutoControllerData
{
    /// <summary>The zone of the destination; 0 for the current one.</summary>
    int GoalZone { get; }

    Vector3 GoalPosition { get; }
}
