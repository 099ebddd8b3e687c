namespace Ardo.Items;

/// <summary>State of a step's reward.</summary>
public enum StateReward
{
    /// <summary>The step hasn't been reached.</summary>
    None,

    /// <summary>The step has been reached, and the reward can be taken.</summary>
    Complete,

    /// <summary>The reward was taken.</summary>
    TakeReward,
}
