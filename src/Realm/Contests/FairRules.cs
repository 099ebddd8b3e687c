using System.Text.Json.Serialization;

namespace Ardo.Realm.Contests;

/// <summary>What makes fights between players fair: each class strikes and is struck by its own share, and in the Round all are alike but for that.</summary>
public sealed record FairRules
{
    [JsonPropertyName("classes")]
    public Dictionary<JobType_e, FairClass> Classes { get; init; } = [];

    public FairClass Of(JobType_e job) => Classes.GetValueOrDefault(job) ?? FairClass.Plain;

    /// <summary>The share of a blow that one class deals to another.</summary>
    public double Share(JobType_e by, JobType_e struck)
    {
        (FairClass one, FairClass other) = (Of(by), Of(struck));
        return one.Strikes * other.Struck * one.Against.GetValueOrDefault(struck, 1) / other.Against.GetValueOrDefault(by, 1);
    }
}
