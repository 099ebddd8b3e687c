using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_skill;
using changejob_meta;
using skill_meta;

namespace Ardo.Tests;

/// <summary>
/// The advanced jobs: a character takes one, opens its skills and changes to another one, also while it uses a skill. <see cref="SkillScreen"/> shows the
/// skills.
/// </summary>
sealed class JobScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly SkillType_e[] s_replaced = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special];

    public override IEnumerable<Deed> Deeds =>
    [
        new(Job is null ? 20 : 2, () => Player.Part<SkillScreen>().Raise(s_replaced)),
        new(6, () => Twice(new cq_change_job { Changejob_meta_id = Other() })),
        new(Job is null ? 0 : 10, () => Twice(new cq_change_job_skill_info { Skill_meta_id = Log.Pick(Job!.NormalSkillList) })),
        new(6, Use),
    ];

    /// <summary>The job that the client shows as the character's own; null for none.</summary>
    public changejob_data? Job => Play.Game.Data.Find<changejob_data>(Player.Part<BagScreen>()[SyncVar.PC_CHANGEJOB_META_ID]);

    /// <summary>Returns one of the jobs that the client offers. Sometimes it is the character's own, because the button is pressed again too late.</summary>
    int Other() => Log.Pick(Play.Game.Data.Rows<changejob_data>().Values
        .Where(job => job.JobType == Player.Class.JobType && (job != Job || Log.OneIn(5))).Select(job => job.Meta_id).Order());

    /// <summary>Uses a skill that a job replaces.</summary>
    cn_skill_shot? Use() =>
        Player.Part<SkillScreen>().Any(s_replaced) is { } skill ? new() { Skill_meta_id = skill.Skill_meta_id, Target_instant_id = Player.Unit } : null;
}
