using action_meta;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Wire;

/// <summary>The blows of a skill by their numbers, as both sides count them.</summary>
public static class SkillBlows
{
    /// <summary>Every action of the skill in its order, and how often it is carried out.</summary>
    private static readonly Func<skill_data, (int Action, int Times)>[] s_phases =
    [
        row => (row.Cast_start, 1), row => (row.Cast_loop, row.CastingLoopCount), row => (row.Cast_end, 1),
        row => (row.Shot_start, 1), row => (row.Shot_loop, row.ShotLoopCount), row => (row.Shot_end, 1),
        row => (row.End_start, 1), row => (row.End_loop, row.EndLoopCount), row => (row.End_end, 1),
    ];

    /// <summary>Whether an event strikes, and so has a number.</summary>
    public static bool IsBlow(timeline_event row) => row.Event_type is TimeLineEventType_e.EventCrash or TimeLineEventType_e.EventCrashForCube or TimeLineEventType_e.EventCrashForSector
        or TimeLineEventType_e.EventProjectile or TimeLineEventType_e.EventProjectileEx or TimeLineEventType_e.EventThrowingPotion;

    /// <summary>How many numbers a blow takes: its own, and one for each hit that follows.</summary>
    public static int HitsOf(timeline_event row) => 1 + Math.Max(0, row.Post_attack?.Hit_count ?? 0);

    public static List<timeline_event> Of(skill_data skill, Func<int, action_data?> find)
    {
        List<timeline_event> blows = [];
        foreach ((int action, int times) in s_phases.Select(phase => phase(skill)))
        {
            for (int i = 0; i < times; i++)
            {
                foreach (timeline_event blow in find(action)?.Events?.Where(IsBlow) ?? [])
                    blows.AddRange(Enumerable.Repeat(blow, HitsOf(blow)));
            }
        }
        return blows;
    }
}
