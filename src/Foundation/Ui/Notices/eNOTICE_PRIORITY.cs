namespace Ardo.Ui;

/// <summary>What can be said over the game, the most urgent first.</summary>
public enum eNOTICE_PRIORITY
{
    /// <summary>A great foe is near, somebody has to stay alive. After a few seconds it is old.</summary>
    Danger,

    /// <summary>Somebody speaks while the game goes on.</summary>
    Speech,

    /// <summary>Answers what the player does in a window, so it is said over it.</summary>
    Answer,

    /// <summary>Something is beaten, or won.</summary>
    Victory,

    /// <summary>A new level, what it opens, what has been done.</summary>
    News,

    /// <summary>Where the player is. Nobody wants to know it long after he has come.</summary>
    Place,
}
