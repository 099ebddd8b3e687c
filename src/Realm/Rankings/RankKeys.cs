using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>The keys that the client uses for the rankings, and the class to which a ranking belongs.</summary>
static class RankKeys
{
    static readonly Dictionary<rank_second_type_e, JobType_e> s_jobs = new()
    {
        [rank_second_type_e.JOB_WARRIOR] = JobType_e.Warrior, [rank_second_type_e.JOB_ARCHER] = JobType_e.Archer,
        [rank_second_type_e.JOB_ACADEMIC] = JobType_e.Academic,
        [rank_second_type_e.JOB_SLAYER] = JobType_e.Slayer, [rank_second_type_e.JOB_CLERIC] = JobType_e.Cleric,
        [rank_second_type_e.JOB_SORCERESS] = JobType_e.Sorceress,
        [rank_second_type_e.JOB_ASSASSIN] = JobType_e.Assassin,
    };

    /// <summary>Returns the class of a ranking; 0 if it isn't about one class.</summary>
    public static JobType_e JobOf(rank_second_type_e second) => s_jobs.GetValueOrDefault(second);

    public static rank_second_type_e Of(JobType_e job) => s_jobs.FirstOrDefault(entry => entry.Value == job).Key;

    /// <summary>Returns the client's key of a ranking. For some types it ends with the season's number.</summary>
    public static string Of(rank_type_e type, rank_second_type_e second, Season season)
    {
        string key = $"{type}:{second}".Replace('_', ':');
        return type is rank_type_e.colosseum or rank_type_e.making or rank_type_e.wyrmhold ? $"{key}_{season.Number}" : key;
    }
}
