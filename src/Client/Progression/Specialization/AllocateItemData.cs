using Ardo.Data;
using ability_meta;
using ardo_define;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>A path as the window shows it, always as it is now.</summary>
public readonly record struct AllocateItemData(specializationallocate_data Row)
{
    /// <summary>So many stand in a row, and lead from one to the next.</summary>
    public const int IN_A_ROW = 4;

    public int allocMetaId => Row.Meta_id;

    public string spriteName => Row.Icon ?? "";

    public int Index => SpecializationManager.Instance?.GetAllocateIndex(allocMetaId) ?? -1;

    public int level => Info?.level ?? 1;

    public int statVal => Info?.statVal ?? 0;

    public StatType_e statType => Info?.statType ?? 0;

    SpecialAllocateInfo? Info => SpecializationManager.Instance?.GetAllocate(allocMetaId);

    public int GetMaxLevel() => Row.Allocate_list?.Count ?? 0;

    /// <summary>All the points that it takes to stand at a level.</summary>
    public int GetNeedPoint(int nLevel) => StepOf(nLevel)?.Acc_point ?? 0;

    /// <summary>The points that were spent on it.</summary>
    public int GetUsedPoint() => level < 2 ? 0 : GetNeedPoint(level);

    public int GetStatVal(int nLevel) => MetaTable.Instance.Get<ability_data>(StepOf(nLevel)?.Ability_meta_id ?? 0)?.Value01 ?? 0;

    allocate_data? StepOf(int nLevel) => Row.Allocate_list?.Find(step => step.Allocate_index == nLevel);
}
