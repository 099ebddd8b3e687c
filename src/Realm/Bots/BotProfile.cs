namespace Ardo.Realm.Bots;

/// <summary>Somebody who lives on the coast and is out and about like any player: what he says of himself, to a new friend, and when he is spoken to.</summary>
sealed record BotProfile(string Name, JobType_e Job, sex_e Sex, int Level, string About, string Hello, params string[] Words);
