using ardo_define;

namespace Ardo.Progression;

/// <summary>A way to more experience.</summary>
/// <param name="Sign">Its picture.</param>
/// <param name="Name">What is to be done.</param>
/// <param name="Note">How much of it there is.</param>
/// <param name="Journal">The page of the journal that has it; 0 for a fight.</param>
public readonly record struct ExperienceSource(string Sign, string Name, string Note, QuestType_e Journal);
