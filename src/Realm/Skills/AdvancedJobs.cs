using Ardo.Wire;
using ardo_msg_area;
using changejob_meta;
using character_meta;
using money_meta;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>Advanced jobs, which replace some skills with better ones.</summary>
public sealed class AdvancedJobs(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_change_job>(Change);
        handlers.On<cq_change_job_skill_info>(Open);
    }

    /// <summary>Whether the character has a skill, or the advanced skill that has replaced it.</summary>
    internal static bool Has(Character character, int skill, GameData data) =>
        character.Skills
            .Exists(s =>
                s.MetaId == skill || Pairs(data.Find<changejob_data>(character.Get<SkillState>().Job))
                    .Any(pair => pair.Normal == skill && pair.Ex.Exskill_meta_id == s.MetaId));

    /// <summary>Returns the normal skill that an advanced skill has replaced; any other skill is returned as it is.</summary>
    internal static int NormalOf(int skill, Character character, GameData data) =>
        Pairs(data.Find<changejob_data>(character.Get<SkillState>().Job)).Where(pair => pair.Ex.Exskill_meta_id == skill).Select(pair => pair.Normal)
            .FirstOrDefault(skill);

    static IEnumerable<(int Normal, exSkillInfo Ex)> Pairs(changejob_data? job) => (job?.NormalSkillList ?? []).Zip(job?.ExSkillList ?? []);

    /// <summary>
    /// Changes the character's advanced job. The first job is free. When changing to another one, the character pays, and the skills of the old job become
    /// normal skills again.
    /// </summary>
    void Change(Player player, cq_change_job request)
    {
        Character character = player.Session!.Character!;
        GameData data = server.Data;
        SkillState book = character.Get<SkillState>();
        changejob_data? job = data.Find<changejob_data>(request.Changejob_meta_id);
        long spent = SkillCosts.Spent(character, data, SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special)
            .GetValueOrDefault(money_type_e.skillpoint_basic);
        ResultCode_e? problem =
            job is null ? ResultCode_e.CHANGEJOB_META_ERROR
            : job.Meta_id == book.Job || !IsFor(job, data.Find<character_data>(character.MetaId)) ? ResultCode_e.CHANGEJOB_JOB_ERROR
            : character.Level < job.ChangeJob_NeedLevel || (book.Job == 0 && spent < job.ChangeJob_NeedSkillPoint) ? ResultCode_e.CHANGEJOB_CONDITION_ERROR
            : book.Job != 0 && !server.Wallet.Pay(character, new Price(job.ReChangeJob_NeedPrice_type, job.ReChangeJob_NeedPrice_value))
                ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_change_job>(problem))
            return;
        List<change_job_skill_info> back = [.. Pairs(data.Find<changejob_data>(book.Job))
            .Where(pair => Turn(character, pair.Ex.Exskill_meta_id, pair.Normal))
            .Select(pair => new change_job_skill_info { Sour_skill_meta_id = pair.Ex.Exskill_meta_id, Des_skill_meta_id = pair.Normal })];
        if (back.Count > 0)
            player.Send(new sn_change_job_skill_info { Change_job_skill_infos = back });
        book.Job = job!.Meta_id;
        // Sent before the new job is shown, since the client compares the job in the answer with the old job.
        player.Send(new sa_change_job { Changejob_meta_id = job.Meta_id });
        SkillRequests.Show(player, (SyncVar.PC_CHANGEJOB_META_ID, job.Meta_id));
    }

    /// <summary>Whether characters of this class and sex can have the job. Jobs for both sexes name none.</summary>
    static bool IsFor(changejob_data job, character_data? kind) =>
        job.JobType == kind?.JobType && (job.Sex is sex_e._BEGIN or sex_e._END || job.Sex == kind.Sex);

    void Open(Player player, cq_change_job_skill_info request)
    {
        Character character = player.Session!.Character!;
        (int normal, exSkillInfo? ex) = Pairs(server.Data.Find<changejob_data>(character.Get<SkillState>().Job))
            .FirstOrDefault(pair => pair.Normal == request.Skill_meta_id);
        if (ex is null || character.Level < ex.NeedLevel || character.Skills.Find(s => s.MetaId == normal) is not { } skill || skill.Level < ex.NeedSkillLevel)
        {
            player.Refuse<sn_change_job_skill_info>(ResultCode_e.CHANGEJOB_CONDITION_ERROR);
            return;
        }
        Turn(character, normal, ex.Exskill_meta_id);
        player.Send(new sn_change_job_skill_info
        {
            Change_job_skill_infos = [new() { Sour_skill_meta_id = normal, Des_skill_meta_id = ex.Exskill_meta_id }],
        });
    }

    /// <summary>Replaces a skill with another one, which takes over its level and slots. Returns false if the character doesn't have it.</summary>
    static bool Turn(Character character, int from, int to)
    {
        if (character.Skills.Find(s => s.MetaId == from) is not { } skill)
            return false;
        skill.MetaId = to;
        return true;
    }
}
