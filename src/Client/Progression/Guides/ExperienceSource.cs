using ardo_define;

namespace Ardo.Progression;

/// <summary>A way to gain experience.</summary>
/// <param name="Sign">The icon.</param>
/// <param name="Name">What to do.</param>
/// <param name="Note">How much of it is left.</param>
/// <param name="Journal">The quest journal's page that lists it; 0 for fighting monsters.</param>
public readonly record struct ExperienceSource(string Sign, string Name, string Note, QuestType_e Journal);
