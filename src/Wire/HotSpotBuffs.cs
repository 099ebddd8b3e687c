using ardo_define;
using hotspot_meta;

namespace Ardo.Wire;

/// <summary>Warm places give a blessing, a greater one the longer one stays; which one, the day of the week says.</summary>
public static class HotSpotBuffs
{
    /// <summary>0 when there is nothing for this class on that day.</summary>
    public static int BuffOf(hotspot_data? row, DayOfWeek day, JobType_e job) => (day switch
    {
        DayOfWeek.Monday => row?.Skill_mon,
        DayOfWeek.Tuesday => row?.Skill_tue,
        DayOfWeek.Wednesday => row?.Skill_wed,
        DayOfWeek.Thursday => row?.Skill_thu,
        DayOfWeek.Friday => row?.Skill_fri,
        DayOfWeek.Saturday => row?.Skill_sat,
        _ => row?.Skill_sun,
    })?.Find(skill => skill.Job_type is JobType_e.All || skill.Job_type == job)?.Buff_meta_id ?? 0;

    /// <summary>How many steps a stay of so many seconds has passed.</summary>
    public static int StepAt(IEnumerable<int> steps, double seconds) => steps.Count(step => step <= seconds);
}
