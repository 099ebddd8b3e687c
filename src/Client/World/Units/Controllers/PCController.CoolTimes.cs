using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using skill_meta;

namespace Ardo.World;

// The cool-downs of skills.
public sealed partial class PCController
{
    /// <summary>Returns by how much a skill's cool-down is reduced, in ten-thousandths.</summary>
    public int getSkillCoolTimeRate(skill_data skill)
    {
        if (BuffManager.Instance is { } buffs && buffs.GetSkillCooldownRate(skill, out int rate)) return rate;
        return CoolTimes.ReductionFor(skill.SkillType, variable => p_UnitData[variable], IsAwaken());
    }

    /// <summary>Applies an increased reduction to cool-downs that are already running.</summary>
    public void SetCooldownSkill(bool bAll, int nSkillMetaId, int nNow, int nBefore)
    {
        if (nNow - nBefore < 1) return;
        CoolTime times = DataManager.Instance.Access<CoolTime>();
        if (bAll ? times.SetCooldownAllSkill(nNow - nBefore) : times.SetCooldownSkill(nSkillMetaId, nNow - nBefore))
            MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    /// <summary>Applies an increased reduction to the running cool-downs of special skills.</summary>
    public static void SetCooldownSpecialSkill(int nNow, int nBefore)
    {
        if (nNow > nBefore && DataManager.Instance.Access<CoolTime>().SetCooldownAllSkill(nNow - nBefore, special: true))
            MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    void Rest(skill_data skill) => DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, skill.Meta_id, getCoolTime(skill));

    long getCoolTime(skill_data skill) => CoolTimes.Reduced(skill, getSkillCoolTimeRate(skill));
}
