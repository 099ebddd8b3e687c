namespace Ardo.Auto;

/// <summary>What a plan is for, and so what comes after its run.</summary>
public enum eAUTO_GOAL
{
    /// <summary>Nothing more.</summary>
    Once = 0,

    /// <summary>The next quest, until the player wants something else.</summary>
    Quests = 1,

    /// <summary>The same again, until the next quest can begin.</summary>
    Growth = 2,

    /// <summary>The next part of what has broken out, and no other quest.</summary>
    Outbreak = 3,
}
