using System.Text.Json.Serialization;

namespace Ardo.Realm.Pvp;

/// <summary>What makes fights between players fair: each class strikes and is struck by its own share, and in the Round all are alike but for that.</summary>
public sealed record PvpBalance
{
    [JsonPropertyName("classes")]
    public Dictionary<JobType_e, ClassBalance> Classes { get; init; } = [];

    public ClassBalance Of(JobType_e job) => Classes.GetValueOrDefault(job) ?? ClassBalance.Plain;

    /// <summary>The share of a blow that one class deals to another.</summary>
    public double Share(JobType_e by, JobType_e struck)
    {
        (ClassBalance one, ClassBalance other) = (Of(by), Of(struck));
        return one.Strikes * other.Struck * one.Against.GetValueOrDefault(struck, 1) / other.Against.GetValueOrDefault(by, 1);
    }
}
