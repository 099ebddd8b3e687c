namespace Ardo.Realm.Bots;

/// <summary>A bot's appearance and texts: its profile text, its greeting for new friends, and its answers to whispers.</summary>
sealed record BotProfile(string Name, JobType_e Job, sex_e Sex, int Level, string About, string Hello, params string[] Words);
