namespace Ardo.Realm.Dungeons;

/// <summary>Tries at one step, and the best of them.</summary>
public sealed class TimeSpaceRecord
{
    public int Points { get; set; }
    public int Tries { get; set; }
    public int Wins { get; set; }
}
