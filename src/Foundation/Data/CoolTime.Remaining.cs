using Ardo.Wire;
using item_meta;
using skill_meta;

namespace Ardo.Data;

// How long the player waits until a skill or an item is ready again.
public sealed partial class CoolTime
{
    const float MILLISECOND = 0.001f;

    /// <summary>The seconds that are left, and the whole cool-down; false when it is ready.</summary>
    /// <param name="nKey">A skill, or the place of an item at hand.</param>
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
        DataManager.Instance.Player is { } player
            ? CoolTimes.Reduced(skill, CoolTimes.ReductionFor(skill.SkillType, variable => player[variable], isBurning: false)) : skill.CoolTime;
}
