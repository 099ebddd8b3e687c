/*
 * Joins rows of several tables by the ids they hold: the buffs behind a skill, the starting outfit
 * of a character and the grade of a reward group. The lookups read the loaded tables on demand,
 * while MakeRewardGrade changes reward rows in place when LoadingCompleteMeta calls it at the end
 * of a load.
 */
using action_meta;
using ardo_define;
using buff_meta;
using character_meta;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using skill_meta;

namespace Ardo.Data;

// What several tables say together.
public sealed partial class MetaTable
{
    const int CLOTHES = 1, CHOICES = 10;

    /// <summary>The buffs that a skill gives to a role; null when it has none for it.</summary>
    public List<buff_data>? GetSkillRoleBuff(int nSkillMetaId, Role_e eRole)
    {
        if (Get<skill_data>(nSkillMetaId) is not { } skill) return null;
        // A passive skill lists its buffs itself, so eRole plays no part; ids without a row drop
        // out, and the list may be empty rather than null.
        if (skill is { SkillType: SkillType_e.RolePassive, Passive_buff_infos: { } passive })
            return [.. passive.Select(info => Get<buff_data>(info.Passive_buff_meta_id)).OfType<buff_data>().Where(buff => buff.Meta_id >= 1)];
        // A general skill ignores eRole: _BEGIN leads to the last arm below, the active buff.
        Role_e role = skill.SkillType == SkillType_e.RoleGeneral ? Role_e._BEGIN : eRole;
        int[] actions = [skill.Cast_start, skill.Cast_loop, skill.Cast_end, skill.Shot_start, skill.Shot_loop, skill.Shot_end, skill.End_start, skill.End_loop, skill.End_end];
        int[] buffs =
        [
            .. actions.SelectMany(action => Get<action_data>(action)?.Events ?? []).Select(moment => role switch
            {
                Role_e.Dealer => moment.Atk_buff_meta_id,
                Role_e.Tanker => moment.Def_buff_meta_id,
                Role_e.Supporter => moment.Support_buff_meta_id,
                _ => moment.Active_buff_meta_id,
            }).Where(buff => buff >= 1).Distinct(),
        ];
        // Null means that no event names a buff; ids whose rows are missing can still leave an
        // empty list.
        return buffs.Length == 0 ? null : [.. buffs.Select(Get<buff_data>).OfType<buff_data>()];
    }

    /// <summary>What a class wears from the start: the first clothes, and the first choice of each kind of looks.</summary>
    public List<int>? GetCharacterDefaultEquipItems(int nCharacterMetaId) => GetDefaultEquipItems(Get<character_data>(nCharacterMetaId)) is { Count: > 0 } items ? items : null;

    /// <summary>
    /// Groups 1, 11, 21 and 31 pass, 10 and 12 don't. With equips but no match the list is empty,
    /// which GetCharacterDefaultEquipItems turns into null.
    /// </summary>
    public static List<int>? GetDefaultEquipItems(character_data? row) => row?.Select_equips is { Count: > 0 } equips
        ? [.. equips.Where(equip => equip.Group_num == CLOTHES || (equip.Group_num > CHOICES && equip.Group_num % CHOICES == 1)).Select(equip => equip.Item_meta_id)]
        : null;

    public List<int> GetFishHookItems() => [.. GetContainerIter<item_data>().Where(row => row.Value.Item_type == ItemType_e.FishHook).Select(row => row.Key)];

    /// <summary>Writes the best grade that a group of rewards can bring beside whatever names the group.</summary>
    void MakeRewardGrade()
    {
        // Needs the reward, group, reward item and item tables to be filled already. Normal is
        // appended so that Max has a value even for a group without items.
        foreach (reward_type_value entry in GetContainerIter<reward_data>().SelectMany(row => row.Value.Reward_type_value_list ?? []))
            if (entry.Type == RewardType_e.rewardgroup_meta_id && Get<rewardgroup_data>(entry.Value)?.Rewardgroup_list is { Count: > 0 } group)
                entry.Item_grade = group.SelectMany(GradesOf).Append(ItemGrade_e.Normal).Max();
    }

    IEnumerable<ItemGrade_e> GradesOf(RewardGroupMatch match) =>
        (Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? []).Select(item => Get<item_data>(item.Item_meta_id)?.Grade ?? 0);
}
