using Ardo.Realm.Rules;
using Ardo.Schema;
using changejob_meta;
using character_meta;
using skill_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// A second advanced job for each class. The game's own content has only one so far, so players couldn't change from one to another. Some of the skills that
/// it replaces are those of the first job, the others belong to the second weapon.
/// </summary>
static class SecondJobs
{
    const int NextJob = 100, NextSkill = 500_000, Shared = 2, NeededLevel = 15, NeededSkillLevel = 2;

    public static IEnumerable<Record> Of(GameData data)
    {
        foreach (changejob_data first in data.Rows<changejob_data>().Values.OrderBy(job => job.Meta_id).ToArray())
        {
            character_data kind = data.Rows<character_data>().Values.First(row => row.Open && row.JobType == first.JobType);
            skill_data[] replaced = [.. first.NormalSkillList.Take(Shared).Select(data.Find<skill_data>)
                .Concat(kind.Initial_skills.Select(data.Find<skill_data>).Where(skill => skill!.Weapon_type == kind.Weapon_type2 && IsOfJobs(skill)))!];
            changejob_data second = Records.Read<changejob_data>(first.ToBytes());
            second.Meta_id += NextJob;
            second.NormalSkillList = [.. replaced.Select(skill => skill.Meta_id)];
            second.ExSkillList = [.. replaced.Select(skill => new exSkillInfo
            {
                Exskill_meta_id = skill.Meta_id + NextSkill, NeedLevel = NeededLevel, NeedSkillLevel = NeededSkillLevel,
            })];
            yield return second;
            foreach (skill_data skill in replaced)
            {
                skill_data better = Records.Read<skill_data>(skill.ToBytes());
                better.Meta_id += NextSkill;
                yield return better;
            }
        }
    }

    static bool IsOfJobs(skill_data skill) => skill.SkillType is SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special;
}
