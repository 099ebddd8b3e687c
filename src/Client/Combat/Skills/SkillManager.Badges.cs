using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Wire;
using ardo_define;
using contentsmilestone_meta;
using skill_meta;
using soul_meta;

namespace Ardo.Combat;

// Badges (red dots) for skills that can be levelled up, and for new skills that the player hasn't looked at.
public sealed partial class SkillManager
{
    /// <summary>Id under which a tab's badge is counted. It is always the same, since only the dot matters, not the number of skills.</summary>
    const int TAB = 10;

    static readonly SkillType_e[] s_weaponTypes = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special];

    readonly HashSet<int> m_listUnlock = [];

    static BadgeManager Badges => BadgeManager.Instance;

    /// <summary>Recalculates which tabs of the skill window have a badge.</summary>
    public void UpdateBadage()
    {
        if (Player is null) return;
        Badges.RemoveBadge(eBadgeType.MenuSkill, 0);
        if (HasBadge(isWeapon: true)) Badges.AddBadgeData(eBadgeType.SkillWeaponTab, TAB);
        if (IsOpen(DisplayUIType_e.Skill_Role) && HasBadge(isWeapon: false)) Badges.AddBadgeData(eBadgeType.SkillRoleTab, TAB);
        if (HasSoulBadge()) Badges.AddBadgeData(eBadgeType.SkillSoulTab, TAB);
        if (HasExBadge()) Badges.AddBadgeData(eBadgeType.SkillExTab, TAB);
    }

    public bool HasBadge(bool isWeapon) => p_dicSkill.Values.Any(skill => IsOfRole(skill) != isWeapon && IsActiveBadge(skill));

    public bool HasSoulBadge() => MetaTable.Instance.All<soul_data>().Select(soul => MetaTable.Instance.Get<skill_data>(soul.Skill_meta_id)).Any(IsActiveBadge);

    public bool HasExBadge() => GetExBadgeList().Count > 0;

    /// <summary>Returns the advanced skills of the player's job that he can unlock now.</summary>
    public List<int> GetExBadgeList()
    {
        if (Job is not { ExSkillList: { } all } job) return [];
        return [
            .. all.Where((ex, i) => MetaTable.Instance.Get<skill_data>(ex.Exskill_meta_id) is { } skill && skill.Milestone.IsReached()
                && Record(skill.Meta_id) is null
            && ex.NeedLevel <= Player?.Level && Record(job.NormalSkillList?.ElementAtOrDefault(i) ?? 0)?.Skill_level_index >= ex.NeedSkillLevel)
                .Select(ex => ex.Exskill_meta_id)];
    }

    public bool IsUnlockExSkillBadge(int skillMetaId) => GetExBadgeList().Contains(skillMetaId);

    /// <summary>Marks a skill as newly learned.</summary>
    public void AddUnlockSkill(int skillMetaId)
    {
        if (skillMetaId > 0 && m_listUnlock.Add(skillMetaId)) UpdateBadage();
    }

    public void RemoveUnlockSkill(int skillMetaId) => m_listUnlock.Remove(skillMetaId);

    public bool IsActiveBadge(skill_data? skill) => skill switch
    {
        null => false,
        { SkillType: SkillType_e.Soul } => m_listUnlock.Contains(skill.Meta_id) || (OpensContent(skill) && CheckSoulSkillLevelUp(skill, out _)),
        _ when s_weaponTypes.Contains(skill.SkillType) && skill.Weapon_type != Character?.Weapon_type1 && !IsOpen(DisplayUIType_e.Swap) => false,
        _ => m_listUnlock.Contains(skill.Meta_id) || CheckLevelUp(skill, checkMoney: true),
    };

    /// <summary>Whether any skill of this type has a badge. A weapon type or role of 0 matches all.</summary>
    public bool IsActiveTypeBadge(SkillType_e skillType, WeaponType_e weaponType, Role_e roleType) => p_dicSkill.Values.Any(skill =>
        skill.SkillType == skillType && (weaponType == 0 || skill.Weapon_type == weaponType) && (roleType == 0 || skill.Role_type == roleType)
        && IsActiveBadge(skill));

    /// <summary>Whether the skill can be levelled up at the player's level and, with <paramref name="checkMoney"/>, whether he can pay for it.</summary>
    public bool CheckLevelUp(skill_data? skill, bool checkMoney)
    {
        int level = Player?.Level ?? 0;
        if (skill?.SkillLevels is not { } steps || level < skill.LevelLimit || Record(skill.Meta_id)?.Skill_level_index is not { } step || step < 1
            || step >= steps.Count) return false;
        (RequireType_e money, int amount) = SkillSteps.PriceOf(skill, step, step + 1);
        return level >= steps[step].RequireLevel && money is not (RequireType_e._BEGIN or RequireType_e._END)
            && (!checkMoney || InventoryManager.CheckEnoughPrice(InventoryManager.GetSkillRequireMoneyType(money), amount));
    }

    public bool CheckSoulSkillLevelUp(skill_data? skill, out bool isLevelMax)
    {
        isLevelMax = false;
        if (skill is not { SkillType: SkillType_e.Soul, SkillLevels: { } steps } || Record(skill.Meta_id)?.Skill_level_index is not { } step) return false;
        isLevelMax = step < 1 || step >= steps.Count;
        return !isLevelMax && CheckSkillLevelUpRequire(steps[step - 1].RequireType1, steps[step - 1].RequireValue1, steps[step - 1].RequireCount1)
            && CheckSkillLevelUpRequire(steps[step - 1].RequireType2, steps[step - 1].RequireValue2, steps[step - 1].RequireCount2);
    }

    /// <summary>Whether the player has the items or currency for a level-up. Shows no message if not.</summary>
    public static bool CheckSkillLevelUpRequire(RequireType_e requireType, int requireValue, int requireCount) => requireType == RequireType_e.ItemMetaId
        ? ItemManager.GetItemTotalCount(requireValue) >= requireCount
        : InventoryManager.CheckEnoughPrice(InventoryManager.GetSkillRequireMoneyType(requireType), requireValue);

    /// <summary>Whether a soul skill is available: its quest must be in progress or complete.</summary>
    public static bool IsSoulOpen(skill_data skill) =>
        GetSoulMeta(skill) is { } soul
        && (QuestManager.IsProgress(soul.Quest_meta_id) || QuestManager.IsReward(soul.Quest_meta_id) || QuestHandler.IsComplete(soul.Quest_meta_id));

    /// <summary>Whether the quest of a soul skill opens a feature that the player has unlocked.</summary>
    static bool OpensContent(skill_data skill) => GetSoulMeta(skill) is { } soul
        && ContentsOpenManager.Instance.GetOpenUI(open_type_e.quest, soul.Quest_meta_id) is [var first, ..] && IsOpen(first);

    static bool IsOpen(DisplayUIType_e content) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);
}
