using System.Text.Json.Serialization;

namespace Ardo.Realm.Dungeons;

/// <summary>A character's highest floor in the Dark lair in a season.</summary>
[StoredAs("LairSeason")]
public sealed class DarkLairSeason : Rankings.SeasonPoints
{
    public int Floor { get; set; }

    [JsonIgnore]
    public override long Points { get => Floor; set => Floor = (int)value; }

    /// <summary>When the character cleared this floor for the first time.</summary>
    [PastDate]
    public DateTime Since { get; set; }
}
