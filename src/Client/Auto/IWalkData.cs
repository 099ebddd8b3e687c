namespace Ardo.Auto;

/// <summary>A run that only leads somewhere.</summary>
public interface IWalkData : IAutoControllerData
{
    /// <summary>0 for the present one.</summary>
    int GoalZone { get; }

    Vector3 GoalPosition { get; }
}
