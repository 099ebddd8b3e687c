namespace Ardo.Realm.Progression;

/// <summary>A character's progress in one mission.</summary>
public sealed class MissionProgress
{
    /// <summary>Number of steps whose reward was taken. This is also the index of the current step.</summary>
    public int Step { get; set; }

    /// <summary>Number of counted actions since the first step.</summary>
    public int Count { get; set; }

    /// <summary>Whether the player was notified that the current step is complete.</summary>
    public bool Told { get; set; }
}
