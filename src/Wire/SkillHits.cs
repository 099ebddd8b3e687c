using action_meta;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Wire;

/// <summary>Numbers the hits of a skill. Messages refer to a hit by its index, so client and server have to number them in the same way.</summary>
public static class SkillHits
{
    /// <summary>Whether an event of a skill is a hit. Only hits have an index.</summary>
    public static bool IsHit(timeline_event row) =>
        row.Event_type is TimeLineEventType_e.EventCrash or TimeLineEventType_e.EventCrashForCube or TimeLineEventType_e.EventCrashForSector
        or TimeLineEventType_e.EventProjectile or TimeLineEventType_e.EventProjectileEx or TimeLineEventType_e.EventThrowingPotion;

    /// <summary>Returns how many indexes an event takes: one for itself, and one for each hit that follows from it.</summary>
    public static int HitsOf(timeline_event row) => 1 + Math.Max(0, row.Post_attack?.Hit_count ?? 0);

    public static List<timeline_event> Of(skill_data skill, Func<int, action_data?> find)
    {
        List<timeline_event> blows = [];
        foreach (SkillPhase phase in SkillPhase.AllOf(skill))
        {
            for (int i = 0; i < phase.Times; i++)
            {
                foreach (timeline_event blow in find(phase.Action)?.Events?.Where(IsHit) ?? [])
                    blows.AddRange(Enumerable.Repeat(blow, HitsOf(blow)));
            }
        }
        return blows;
    }
}
