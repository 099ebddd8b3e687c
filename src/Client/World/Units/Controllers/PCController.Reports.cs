using ardo_msg_skill;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;
using hitattribute_meta;
using skill_meta;

namespace Ardo.World;

// What the server hears of skills and blows, and how long a skill then rests.
public sealed partial class PCController
{
    public void ReqCastSkill(int nSkillMetaId) => NetworkManager.Instance?.cq_skill_cast(p_UnitData.InstantID, nSkillMetaId, p_Transform.Position, Yaw);

    public void TellShotSkill(int nSkillMetaId, int nTargetId, int nActionMetaId, Vector3 vDir)
    {
        Vector3 here = p_Transform.Position, dest = NavMeshManager.GetReachablePoint(here, p_UnitAnimation.GetDest(nActionMetaId));
        NetworkManager.Instance?.cn_skill_shot(nSkillMetaId, nTargetId, vDir, here, dest);
    }

    /// <summary>Lets hear the blows and sends whom they met.</summary>
    public void TellHitSkill(int nSkillMetaId, int nIndex, List<HitInfo> listHits, bool bHitSound, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (bHitSound) p_UnitState.OnHitSound(listHits, atrributeType, fWeight);
        NetworkManager.Instance?.cn_skill_hit(p_UnitData.InstantID, nSkillMetaId, nIndex, listHits);
    }

    /// <summary>What is taken off a skill's cool-down, in ten-thousandths.</summary>
    public int getSkillCoolTimeRate(skill_data skill)
    {
        if (BuffManager.Instance is { } buffs && buffs.GetSkillCooldownRate(skill, out int rate)) return rate;
        return CoolTimes.LessFor(skill.SkillType, variable => p_UnitData[variable], IsAwaken());
    }

    /// <summary>A better rate also shortens what cools down already.</summary>
    public void SetCooldownSkill(bool bAll, int nSkillMetaId, int nNow, int nBefore)
    {
        if (nNow - nBefore < 1) return;
        CoolTime times = DataManager.Instance.Access<CoolTime>();
        if (bAll ? times.SetCooldownAllSkill(nNow - nBefore) : times.SetCooldownSkill(nSkillMetaId, nNow - nBefore))
            MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    long getCoolTime(skill_data skill) => CoolTimes.Of(skill, getSkillCoolTimeRate(skill));
}
