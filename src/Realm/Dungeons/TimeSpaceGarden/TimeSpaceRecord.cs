namespace Ardo.Realm.Dungeons;

/// <summary>A character's attempts, wins and best score in a dungeon step.</summary>
public sealed class TimeSpaceRecord
{
    public int Points { get; set; }
    public int Tries { get; set; }
    public int Wins { get; set; }
}
