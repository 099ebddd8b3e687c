using System.Text.Json.Serialization;

namespace Ardo.Realm.Progression;

/// <summary>What it costs to ask for other things, to begin all paths anew, and to let a helper go on where another one stopped.</summary>
public sealed record SpecializationRules
{
    /// <summary>After so many hours other things can be asked for without a price.</summary>
    [JsonPropertyName("enhance_material_reset_hour")]
    public int FreeHours { get; init; }

    /// <summary>Diamonds; as many times more as it was done before, up to a limit.</summary>
    [JsonPropertyName("enhance_material_reset_diamond")]
    public int OtherThings { get; init; }

    [JsonPropertyName("enhance_material_reset_count_max")]
    public int MostTimes { get; init; } = 1;

    [JsonPropertyName("allocate_reset_diamond")]
    public int TakeBack { get; init; }

    [JsonPropertyName("deploy_level_keepcost")]
    public int KeepLevel { get; init; }

    /// <summary>The row of good company; those of the places follow it.</summary>
    [JsonPropertyName("specialization_level_metaid")]
    public int Helpers { get; init; }
}
