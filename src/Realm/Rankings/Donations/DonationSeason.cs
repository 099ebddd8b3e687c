using System.Text.Json.Serialization;

namespace Ardo.Realm.Rankings;

/// <summary>The amount that a character has donated in a season.</summary>
[StoredAs("GivenSeason")]
public sealed class DonationSeason : SeasonPoints
{
    public long Amount { get; set; }

    [JsonIgnore]
    public override long Points { get => Amount; set => Amount = value; }
}
