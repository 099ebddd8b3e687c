namespace Ardo.Combat;

/// <summary>The position of a skill in the deck. Link 0 is the main skill, link 1 the linked skill behind it.</summary>
public readonly record struct ActiveSkillSlotData(int nIndex, int nActiveLink) : iSlotData;
