using Ardo.Data;
using ability_meta;
using ardo_define;
using specializationallocate_meta;

namespace Ardo.Progression;

/// <summary>A stat to which specialization points can be allocated. The properties always return the current state.</summary>
public readonly record struct AllocateItemData(specializationallocate_data Row)
{
    /// <summary>Number of stats in a row. A row is shown as a line from one stat to the next.</summary>
    public const int IN_A_ROW = 4;

    public int allocMetaId => Row.Meta_id;

    public string spriteName => Row.Icon ?? "";

    public int Index => SpecializationManager.Instance?.GetAllocateIndex(allocMetaId) ?? -1;

    public int level => Info?.level ?? 1;

    public int statVal => Info?.statVal ?? 0;

    public StatType_e statType => Info?.statType ?? 0;

    SpecialAllocateInfo? Info => SpecializationManager.Instance?.GetAllocate(allocMetaId);

    public int GetMaxLevel() => Row.Allocate_list?.Count ?? 0;

    /// <summary>Returns the total number of points that a level needs.</summary>
    public int GetNeedPoint(int nLevel) => StepOf(nLevel)?.Acc_point ?? 0;

    /// <summary>Returns the number of allocated points.</summary>
    public int GetUsedPoint() => level < 2 ? 0 : GetNeedPoint(level);

    public int GetStatVal(int nLevel) => MetaTable.Instance.Get<ability_data>(StepOf(nLevel)?.Ability_meta_id ?? 0)?.Value01 ?? 0;

    allocate_data? StepOf(int nLevel) => Row.Allocate_list?.Find(step => step.Allocate_index == nLevel);
}
