namespace Ardo.Realm.Dungeons;

/// <summary>A character's highest floor in the Dark lair, in the last season in which the character cleared a floor.</summary>
[StoredAs("LairSeason")]
public sealed class DarkLairSeason
{
    public int Number { get; set; }

    public int Floor { get; set; }

    /// <summary>When the character cleared this floor for the first time.</summary>
    [PastDate]
    public DateTime Since { get; set; }
}
