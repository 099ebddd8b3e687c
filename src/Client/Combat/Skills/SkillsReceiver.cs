/*
 * Passes each server message on to the client's skill state, to the windows, or to both. Player
 * skills go to SkillManager and union skills to BuffManager, while MessageSender tells listeners
 * about job, role and union skill changes. Where a handler does both, it updates the state first,
 * so that listeners read the new values.
 */
using ardo_msg_area;
using ardo_msg_skill;
using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;

namespace Ardo.Combat;

/// <summary>Handles the server's messages about the player's skills, changes of job, and union skills.</summary>
sealed class SkillsReceiver : FeatureReceiver
{
    void sn_skill_add(sn_skill_add notice) => SkillManager.Instance.AddSkillData(notice.Info);

    void sn_skill_remove(sn_skill_remove notice) => SkillManager.Instance.RemoveSkillData(notice.Skill_meta_id);

    void sa_skill_levelup(sa_skill_levelup answer)
    {
        SkillManager.Instance.UpdateSkillData(answer.SkillMetaId, answer.ResultSkillLevel);
    }

    void sa_skill_reset(sa_skill_reset answer)
    {
        SkillManager.Instance.ResetSkill();
    }

    void sa_skill_equip(sa_skill_equip answer)
    {
        SkillManager.Instance.UpdateSkillInfo(answer);
    }

    void sa_skill_character_role_change(sa_skill_character_role_change answer)
    {
        MessageSender.Instance.MenuChangeCharacterRole();
    }

    void sn_change_job_skill_info(sn_change_job_skill_info notice)
    {
        SkillManager.Instance.ChangeJobSkillInfo(notice);
        // Announces only the first changed skill; an empty list sends no message.
        if (notice.Change_job_skill_infos is [var first, ..]) MessageSender.Instance.SkillExOpen(first.Des_skill_meta_id);
    }

    /// <summary>This answer arrives before the character's job id changes, so PC_CHANGEJOB_META_ID still holds the old job.</summary>
    void sa_change_job(sa_change_job answer) =>
        MessageSender.Instance.ChangeJob(DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0, answer.Changejob_meta_id);

    void sa_unionskill_info(sa_unionskill_info answer) => BuffManager.Instance?.SetUnionSkillInfo(answer);

    void sa_unionskill_open(sa_unionskill_open answer)
    {
        // If there is no BuffManager the update is skipped, but the message below still goes out.
        BuffManager.Instance?.AddOpenUnionSkill(answer.Unionskill_meta_id);
        MessageSender.Instance.UnionSkillOpen(answer.Unionskill_meta_id);
    }

    void sa_unionskill_equip(sa_unionskill_equip answer)
    {
        // Stored before the message, so a listener that asks BuffManager for the equipped skill
        // gets this one.
        BuffManager.Instance?.AddEquipUnionSkill(answer.Unionskill_meta_id);
        MessageSender.Instance.UnionSkillEquip(answer.Unionskill_meta_id);
    }
}
