using ardo_define;

namespace Ardo.Progression;

/// <summary>A way to gain experience.</summary>
/// <param name="Sign">The icon.</param>
/// <param name="Name">What to do.</param>
/// <param name="Note">How often it is still possible, such as the number of remaining quests.</param>
/// <param name="Journal">The page of the quest journal with these quests; 0 for fighting monsters.</param>
public readonly record struct ExperienceSource(string Sign, string Name, string Note, QuestType_e Journal);
