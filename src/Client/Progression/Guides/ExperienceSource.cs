using ardo_define;
using dungeon_meta;

namespace Ardo.Progression;

/// <summary>A way to gain experience.</summary>
/// <param name="Sign">The icon.</param>
/// <param name="Name">What to do.</param>
/// <param name="Note">How often it is still possible, such as the number of remaining quests.</param>
/// <param name="Journal">The page of the quest journal with these quests; 0 for other ways.</param>
/// <param name="Dungeon">The dungeon that gives experience; null for quests and for fighting monsters in the field.</param>
public readonly record struct ExperienceSource(string Sign, string Name, string Note, QuestType_e Journal, dungeon_data? Dungeon = null);
