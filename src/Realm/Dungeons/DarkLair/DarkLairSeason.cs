namespace Ardo.Realm.Dungeons;

/// <summary>How far somebody has come up the stair of the Dark lair in the last season in which he went there.</summary>
[StoredAs("LairSeason")]
public sealed class DarkLairSeason
{
    public int Number { get; set; }

    public int Floor { get; set; }

    /// <summary>When he first stood there.</summary>
    [PastDate]
    public DateTime Since { get; set; }
}
