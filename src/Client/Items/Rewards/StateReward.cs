namespace Ardo.Items;

/// <summary>How far a step's reward is.</summary>
public enum StateReward
{
    /// <summary>Not reached.</summary>
    None,

    /// <summary>Reached; the player can take it.</summary>
    Complete,

    /// <summary>Taken for good.</summary>
    TakeReward,
}
