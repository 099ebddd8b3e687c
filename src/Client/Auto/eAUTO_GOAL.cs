namespace Ardo.Auto;

/// <summary>What auto-play does after its present task.</summary>
public enum eAUTO_GOAL
{
    /// <summary>Stop.</summary>
    Once = 0,

    /// <summary>Continue with the next quest, until the player chooses something else.</summary>
    Quests = 1,

    /// <summary>Repeat the same task, until the next quest can begin.</summary>
    Growth = 2,

    /// <summary>Continue with the next step of the outbreak quest. Other quests follow after the outbreak, unless the player is there.</summary>
    Outbreak = 3,
}
