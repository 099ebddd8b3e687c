using ardo_define;
using hotspot_meta;

namespace Ardo.Wire;

/// <summary>The buffs of hot spots. They depend on the weekday and the character's class, and get better the longer a character stays.</summary>
public static class HotSpotBuffs
{
    /// <summary>Returns the buff's ID; 0 if there is none for this class on that day.</summary>
    public static int BuffOf(hotspot_data? row, DayOfWeek day, JobType_e job) => EntryOf(row, day, job)?.Buff_meta_id ?? 0;

    /// <summary>Returns the buff's entry with its description; null if there is none for this class on that day.</summary>
    public static hotspot_skill? EntryOf(hotspot_data? row, DayOfWeek day, JobType_e job) => (day switch
    {
        DayOfWeek.Monday => row?.Skill_mon,
        DayOfWeek.Tuesday => row?.Skill_tue,
        DayOfWeek.Wednesday => row?.Skill_wed,
        DayOfWeek.Thursday => row?.Skill_thu,
        DayOfWeek.Friday => row?.Skill_fri,
        DayOfWeek.Saturday => row?.Skill_sat,
        _ => row?.Skill_sun,
    })?.Find(skill => skill.Job_type == job);

    /// <summary>Returns how many buff levels a stay of this length has reached.</summary>
    public static int StepAt(IEnumerable<int> steps, double seconds) => steps.Count(step => step <= seconds);
}
