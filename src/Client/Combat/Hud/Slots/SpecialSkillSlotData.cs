namespace Ardo.Combat;

/// <summary>Settings of the special skill slot: whether its skill has changed with a weapon swap.</summary>
public readonly record struct SpecialSkillSlotData(bool bChangeSwap) : iSlotData;
