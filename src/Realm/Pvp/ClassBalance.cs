using System.Text.Json.Serialization;

namespace Ardo.Realm.Pvp;

/// <summary>Balance values of one class in fights against players.</summary>
public sealed record ClassBalance
{
    internal static ClassBalance Plain { get; } = new();

    /// <summary>Row ID of the stats that all characters of the class have in the colosseum.</summary>
    [JsonPropertyName("abilitygroup")]
    public int Measure { get; init; }

    /// <summary>Factor for the damage that the class deals.</summary>
    [JsonPropertyName("strikes")]
    public double Strikes { get; init; } = 0.25;

    /// <summary>Factor for the damage that the class takes.</summary>
    [JsonPropertyName("struck")]
    public double Struck { get; init; } = 1;

    /// <summary>
    /// This class's advantage over each opposing class. The damage to that class is multiplied by the factor, and the damage from that class is divided by it.
    /// Fights are long, so a few per cent decide nearly all of them. The benchmark "ClassBalance" finds the factors.
    /// </summary>
    [JsonPropertyName("against")]
    public Dictionary<JobType_e, double> Against { get; init; } = [];
}
