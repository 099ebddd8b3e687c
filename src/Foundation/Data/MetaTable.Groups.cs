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

// Data that is calculated from several tables after loading.
public sealed partial class MetaTable
{
    const int CLOTHES = 1, CHOICES = 10;

    readonly Dictionary<string, List<action_data>> m_dicActionGroup = [];
    readonly Dictionary<int, Dictionary<Role_e, OrderedDictionary<int, buff_data>>> m_dicSkillBuffGroup = [];
    readonly Dictionary<int, List<int>> m_dicCharacterDefaultItems = [];
    readonly List<int> m_listFishHookItems = [];

    /// <summary>Returns the actions of a group in their table's order; null for an unknown group.</summary>
    public IReadOnlyList<action_data>? GetActionListOfActionGroup(string? group) =>
        group is null ? null : m_dicActionGroup.GetValueOrDefault(group);

    /// <summary>Returns the buffs that a skill gives to a role; null if there are none.</summary>
    public List<buff_data>? GetSkillRoleBuff(int nSkillMetaId, Role_e eRole)
    {
        if (Get<skill_data>(nSkillMetaId) is not { } skill) return null;
        if (skill is { SkillType: SkillType_e.RolePassive, Passive_buff_infos: { } passive })
            return [.. passive.Select(info => Get<buff_data>(info.Passive_buff_meta_id)).OfType<buff_data>()
                .Where(buff => buff.Meta_id >= 1)];
        Role_e role = skill.SkillType == SkillType_e.RoleGeneral ? Role_e._BEGIN : eRole;
        return m_dicSkillBuffGroup.GetValueOrDefault(nSkillMetaId)?.GetValueOrDefault(role)?.Values.ToList();
    }

    /// <summary>Returns the initial equipment of a class. The list is shared, so callers must not change it.</summary>
    public List<int>? GetCharacterDefaultEquipItems(int nCharacterMetaId) => m_dicCharacterDefaultItems.GetValueOrDefault(nCharacterMetaId);

    /// <summary>Returns a class's default clothes and the first option for each part of its appearance.</summary>
    public static List<int>? GetDefaultEquipItems(character_data? row) => row?.Select_equips is not { Count: > 0 } equips ? null :
    [
        .. from equip in equips
           where equip.Group_num == CLOTHES || (equip.Group_num > CHOICES && equip.Group_num % CHOICES == 1)
           select equip.Item_meta_id,
    ];

    public IReadOnlyList<int> GetFishHookItems() => m_listFishHookItems;

    void MakeGroups()
    {
        MakeActionGroup();
        MakeSkillBuffGroup();
        MakeCharacterDefaultItems();
        MakeFishHookItems();
    }

    void MakeActionGroup()
    {
        m_dicActionGroup.Clear();
        HashSet<(string, int)> known = [];
        foreach (action_data row in All<action_data>())
        {
            string group = row.Action_group ?? "";
            if (known.Add((group, row.Meta_id))) m_dicActionGroup.GetOrCreateValue(group).Add(row);
            else Debug.LogFormat(
                "Table Load - actionGroup set: action metaId is already action group: {0}, action id: {1}", group, row.Meta_id);
        }
    }

    void MakeSkillBuffGroup()
    {
        m_dicSkillBuffGroup.Clear();
        foreach (skill_data row in All<skill_data>())
        {
            ReadOnlySpan<int> actions =
            [
                row.Cast_start, row.Cast_loop, row.Cast_end, row.Shot_start, row.Shot_loop, row.Shot_end,
                row.End_start, row.End_loop, row.End_end
            ];
            foreach (int action in actions) MakeRoleBuffs(row.Meta_id, action);
        }
    }

    void MakeRoleBuffs(int nSkillMetaId, int nActionMetaId)
    {
        if (nActionMetaId < 1 || Get<action_data>(nActionMetaId)?.Events is not { } events) return;
        foreach (timeline_event moment in events)
        {
            MakeBuff(nSkillMetaId, Role_e.Dealer, moment.Atk_buff_meta_id);
            MakeBuff(nSkillMetaId, Role_e.Tanker, moment.Def_buff_meta_id);
            MakeBuff(nSkillMetaId, Role_e.Supporter, moment.Support_buff_meta_id);
            MakeBuff(nSkillMetaId, Role_e._BEGIN, moment.Active_buff_meta_id);
        }
    }

    /// <summary>Adds a buff to a skill's buffs for a role. For an unknown buff the role still gets an empty list.</summary>
    void MakeBuff(int nSkillMetaId, Role_e eRole, int nBuffMetaId)
    {
        if (nBuffMetaId < 1) return;
        OrderedDictionary<int, buff_data> buffs = m_dicSkillBuffGroup.GetOrCreateValue(nSkillMetaId).GetOrCreateValue(eRole);
        if (Get<buff_data>(nBuffMetaId) is { } buff) buffs.TryAdd(nBuffMetaId, buff);
    }

    void MakeCharacterDefaultItems()
    {
        m_dicCharacterDefaultItems.Clear();
        foreach (character_data row in All<character_data>())
            if (GetDefaultEquipItems(row) is { Count: > 0 } items) m_dicCharacterDefaultItems.TryAdd(row.Meta_id, items);
    }

    void MakeFishHookItems()
    {
        m_listFishHookItems.Clear();
        m_listFishHookItems.AddRange(All<item_data>().Where(row => row.Item_type == ItemType_e.FishHook).Select(row => row.Meta_id));
    }

    /// <summary>For each reward that refers to a reward group, stores the best item grade that the group can give.</summary>
    void MakeRewardGrade()
    {
        foreach (reward_type_value entry in All<reward_data>().SelectMany(row => row.Reward_type_value_list ?? []))
            if (entry.Type == RewardType_e.rewardgroup_meta_id
                && Get<rewardgroup_data>(entry.Value)?.Rewardgroup_list is { Count: > 0 } group)
                entry.Item_grade = group.SelectMany(GradesOf).Append(ItemGrade_e.Normal).Max();
    }

    IEnumerable<ItemGrade_e> GradesOf(RewardGroupMatch match) =>
        (Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? []).Select(item => Get<item_data>(item.Item_meta_id)?.Grade ?? 0);
}
