using Ardo.Wire;
using item_meta;
using skill_meta;

namespace Ardo.Data;

// Remaining cool-down times of skills and items.
public sealed partial class CoolTime
{
    const float MILLISECOND = 0.001f;

    /// <summary>Gets the remaining and the full cool-down in seconds; returns false if there is none left.</summary>
    /// <param name="nKey">The id of a skill, or the index of an item in the quick slots.</param>
    public static bool GetCoolTime(CoolTime.eTYPE eType, int nKey, ref float fCoolTime, ref float fMaxCoolTime)
    {
        if (eType != CoolTime.eTYPE.Skill)
        {
            int item = DataManager.Instance.Access<QuickSlot>().GetItem(nKey).MetaId;
            if (MetaTable.Instance.Get<item_data>(item) is { } row) fMaxCoolTime = row.ConsumeCooltime * MILLISECOND;
        }
        else if (MetaTable.Instance.Get<skill_data>(nKey) is { } skill) fMaxCoolTime = GetFullCoolTime(skill) * MILLISECOND;
        fCoolTime = DataManager.Instance.Access<CoolTime>().GetRemainTime(eType, nKey) * MILLISECOND;
        return fCoolTime > 0;
    }

    static float GetFullCoolTime(skill_data skill) =>
        DataManager.Instance.Player is { } player ? CoolTimes.Reduced(skill, player.getSkillCoolTimeRate(skill)) : skill.CoolTime;
}
