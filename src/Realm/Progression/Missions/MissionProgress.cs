namespace Ardo.Realm.Progression;

/// <summary>A mission that somebody is at.</summary>
public sealed class MissionProgress
{
    /// <summary>How many steps have been paid, which is the number of the present one.</summary>
    public int Step { get; set; }

    /// <summary>What was done since the first step.</summary>
    public int Count { get; set; }

    /// <summary>The player knows that the present step is done.</summary>
    public bool Told { get; set; }
}
