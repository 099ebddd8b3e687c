using System.Text.Json.Serialization;

namespace Ardo.Realm.Pvp;

/// <summary>How one class fares against other players.</summary>
public sealed record ClassBalance
{
    internal static ClassBalance Plain { get; } = new();

    /// <summary>The values that everybody of the class has in the Round.</summary>
    [JsonPropertyName("abilitygroup")]
    public int Measure { get; init; }

    /// <summary>The share of a blow that it deals.</summary>
    [JsonPropertyName("strikes")]
    public double Strikes { get; init; } = 0.25;

    /// <summary>The share of a blow that it suffers.</summary>
    [JsonPropertyName("struck")]
    public double Struck { get; init; } = 1;

    /// <summary>
    /// By another class: how much harder than that it strikes it, and how much less it suffers from
    /// it. Fights are long, so that a few per cent decide nearly all of them.
    /// </summary>
    [JsonPropertyName("against")]
    public Dictionary<JobType_e, double> Against { get; init; } = [];
}
