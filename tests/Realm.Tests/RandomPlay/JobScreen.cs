using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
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
    public override IEnumerable<Deed> Deeds =>
    [
        new(Job is null ? 20 : 2, () => Skills.Raise(IsReplaceable)),
        new(6, Change),
        new(Job is null ? 0 : 10, () => Twice(new cq_change_job_skill_info { Skill_meta_id = Log.Pick(Job!.NormalSkillList) })),
        new(6, Use),
    ];

    /// <summary>The job that the client shows as the character's own; null for none.</summary>
    public changejob_data? Job => Play.Game.Data.Find<changejob_data>(Player.Part<BagScreen>()[SyncVar.PC_CHANGEJOB_META_ID]);

    SkillScreen Skills => Player.Part<SkillScreen>();

    static bool IsReplaceable(skill_data skill) => skill.SkillType is SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special;

    /// <summary>Takes one of the jobs that the client offers. Sometimes it is the character's own, because the button is pressed again too late.</summary>
    cq_change_job Change() => Twice(new cq_change_job
    {
        Changejob_meta_id = Log.Pick(Play.Game.Data.Rows<changejob_data>().Values
            .Where(job => job.JobType == Player.Class.JobType && (job != Job || Log.OneIn(5))).Select(job => job.Meta_id).Order()),
    });

    /// <summary>Uses a skill of the weapon in hand, and sometimes changes the job in the middle of it.</summary>
    cq_change_job? Use()
    {
        WeaponType_e weapon = Play.Game.Read(() => Weapons.InHand(Player.Character, Play.Game.Data));
        if (Skills.Any(skill => IsReplaceable(skill) && skill.Weapon_type == weapon) is { } used)
            Player.Send(new cn_skill_shot { Skill_meta_id = used.Skill_meta_id, Target_instant_id = Player.Unit });
        return Log.OneIn(4) ? Change() : null;
    }
}
