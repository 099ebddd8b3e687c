using System.Text.Json.Serialization;

namespace Ardo.Realm.Pvp;

/// <summary>Balance values for fights between players: how much damage each class deals and takes.</summary>
public sealed record PvpBalance
{
    [JsonPropertyName("classes")]
    public Dictionary<JobType_e, ClassBalance> Classes { get; init; } = [];

    public ClassBalance Of(JobType_e job) => Classes.GetValueOrDefault(job) ?? ClassBalance.Plain;

    /// <summary>Returns the factor for the damage that one class deals to another.</summary>
    public double Share(JobType_e by, JobType_e struck)
    {
        (ClassBalance one, ClassBalance other) = (Of(by), Of(struck));
        return one.Strikes * other.Struck * one.Against.GetValueOrDefault(struck, 1) / other.Against.GetValueOrDefault(by, 1);
    }
}
