namespace Ardo.Combat;

/// <summary>Whether the skill came with another weapon.</summary>
public readonly record struct SpecialSkillSlotData(bool bChangeSwap) : iSlotData;
