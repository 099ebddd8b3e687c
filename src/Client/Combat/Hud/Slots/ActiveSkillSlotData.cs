namespace Ardo.Combat;

/// <summary>The place of a skill in its deck; link 1 is the skill that stands behind the first one.</summary>
public readonly record struct ActiveSkillSlotData(int nIndex, int nActiveLink) : iSlotData;
