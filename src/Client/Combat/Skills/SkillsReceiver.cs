using ardo_msg_area;
using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;

namespace Ardo.Combat;

/// <summary>New trades, and skills that several people share.</summary>
sealed class SkillsReceiver : FeatureReceiver
{
    /// <summary>The character still has its old job then.</summary>
    void sa_change_job(sa_change_job answer) =>
        MessageSender.Instance.ChangeJob(DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0, answer.Changejob_meta_id);

    void sa_unionskill_info(sa_unionskill_info answer) => BuffManager.Instance?.SetUnionSkillInfo(answer);

    void sa_unionskill_open(sa_unionskill_open answer)
    {
        BuffManager.Instance?.AddOpenUnionSkill(answer.Unionskill_meta_id);
        MessageSender.Instance.UnionSkillOpen(answer.Unionskill_meta_id);
    }

    void sa_unionskill_equip(sa_unionskill_equip answer)
    {
        BuffManager.Instance?.AddEquipUnionSkill(answer.Unionskill_meta_id);
        MessageSender.Instance.UnionSkillEquip(answer.Unionskill_meta_id);
    }
}
