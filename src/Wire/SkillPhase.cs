using skill_meta;

namespace Ardo.Wire;

/// <summary>One of the nine parts of a skill.</summary>
/// <param name="Action">What is carried out.</param>
/// <param name="Times">How often.</param>
/// <param name="Milliseconds">How long each time lasts at least.</param>
public readonly record struct SkillPhase(int Action, int Times, int Milliseconds)
{
    static readonly Func<skill_data, SkillPhase>[] s_all =
    [
        row => new(row.Cast_start, 1, 0), row => new(row.Cast_loop, row.CastingLoopCount, row.CastingLoopTime), row => new(row.Cast_end, 1, 0),
        row => new(row.Shot_start, 1, 0), row => new(row.Shot_loop, row.ShotLoopCount, row.ShotLoopTime), row => new(row.Shot_end, 1, 0),
        row => new(row.End_start, 1, 0), row => new(row.End_loop, row.EndLoopCount, row.EndLoopTime), row => new(row.End_end, 1, 0),
    ];

    public static IEnumerable<SkillPhase> AllOf(skill_data skill) => s_all.Select(phase => phase(skill));

    /// <param name="skill">The skill.</param>
    /// <param name="index">From 0 to 8, in their order.</param>
    public static SkillPhase Of(skill_data skill, int index) => s_all[index](skill);
}
