using Ardo.Data;
using ability_meta;
using ardo_define;
using money_meta;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>The player's progress in a stat to which points can be allocated. Level 1 is the initial state without effect.</summary>
public sealed class SpecialAllocateInfo
{
    readonly StatType_e m_DefaultStatType;

    ability_data? m_abilityMeta;

    public SpecialAllocateInfo(specializationallocate_data? allocMeta, allocate_info? info = null)
    {
        (allocateMeta, allocateInfo) = (allocMeta, info);
        m_DefaultStatType = Ability(allocMeta?.Allocate_list?.FirstOrDefault()?.Ability_meta_id)?.AbilityType01 ?? 0;
        m_abilityMeta = Ability(info?.Allocate_ability);
        CheckOpenedBadge(-1);
    }

    public allocate_info? allocateInfo { get; private set; }

    public specializationallocate_data? allocateMeta { get; }

    /// <summary>Whether the player has enough points for the next level.</summary>
    public bool isOpenedBadge { get; private set; }

    public StatType_e statType => m_abilityMeta?.AbilityType01 ?? m_DefaultStatType;

    public int statVal => m_abilityMeta?.Value01 ?? 0;

    public int level => allocateInfo?.Allocate_level ?? 1;

    public string spriteName => allocateMeta?.Icon ?? "";

    public void UpdateLevel(int nLevel)
    {
        allocateInfo ??= new();
        allocateInfo.Allocate_level = nLevel;
        if (StepOf(nLevel) is not { } step) return;
        allocateInfo.Allocate_ability = step.Ability_meta_id;
        m_abilityMeta = Ability(step.Ability_meta_id);
    }

    /// <param name="specializationPoint">The available points; a negative value stands for the points that the player has.</param>
    public void CheckOpenedBadge(long specializationPoint)
    {
        if (StepOf(level) is not { } step) return;
        long points = specializationPoint < 0 ? GameDataFunc.GetMoneyValue(money_type_e.specialization_point) : specializationPoint;
        isOpenedBadge = step.Need_point >= 1 && points >= step.Need_point;
    }

    static ability_data? Ability(int? id) => MetaTable.Instance.Get<ability_data>(id ?? 0);

    allocate_data? StepOf(int nLevel) => allocateMeta?.Allocate_list?.Find(step => step.Allocate_index == nLevel);
}
