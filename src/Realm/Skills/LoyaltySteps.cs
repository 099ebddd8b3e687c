using System.Text.Json.Serialization;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>How many points must be spent on one kind of skill for each step of thanks.</summary>
public sealed record LoyaltySteps
{
    public List<Entry> Active { get; init; } = [];

    public List<Entry> RelateActive { get; init; } = [];

    public List<Entry> Special { get; init; } = [];

    /// <summary>The step that so many points have reached; 0 for none yet.</summary>
    public int Reached(SkillType_e kind, long points) =>
        (kind switch { SkillType_e.Active => Active, SkillType_e.RelateActive => RelateActive, SkillType_e.Special => Special, _ => [] }).Count(step => step.Points <= points);

    public sealed record Entry([property: JsonPropertyName("accumulate_point")] int Points);
}
