using skill_meta;

namespace Ardo.Wire;

/// <summary>One of the nine phases of a skill.</summary>
/// <param name="Action">Row ID of the action that is carried out.</param>
/// <param name="Times">How often the action is carried out.</param>
/// <param name="Milliseconds">Minimum duration of the action each time.</param>
public readonly record struct SkillPhase(int Action, int Times, int Milliseconds)
{
    static readonly Func<skill_data, SkillPhase>[] s_all =
    [
        row => new(row.Cast_start, 1, 0), row => new(row.Cast_loop, row.CastingLoopCount, row.CastingLoopTime), row => new(row.Cast_end, 1, 0),
        row => new(row.Shot_start, 1, 0), row => new(row.Shot_loop, row.ShotLoopCount, row.ShotLoopTime), row => new(row.Shot_end, 1, 0),
        row => new(row.End_start, 1, 0), row => new(row.End_loop, row.EndLoopCount, row.EndLoopTime), row => new(row.End_end, 1, 0),
    ];

    public static IEnumerable<SkillPhase> AllOf(skill_data skill) => s_all.Select(phase => phase(skill));

    /// <summary>Returns a phase of a skill by its index, from 0 to 8.</summary>
    public static SkillPhase Of(skill_data skill, int index) => s_all[index](skill);
}
