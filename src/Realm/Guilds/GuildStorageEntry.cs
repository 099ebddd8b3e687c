namespace Ardo.Realm.Guilds;

/// <summary>A line in the books of a store.</summary>
/// <param name="At">When it happened.</param>
/// <param name="Item">The kind of thing.</param>
/// <param name="Count">How many.</param>
/// <param name="Way">Where it came from or why it went, as the protocol counts that.</param>
/// <param name="To">Who got it; 0 for what came in.</param>
public sealed record GuildStorageEntry([property: PastDate] DateTime At, int Item, int Count, int Way, long To = 0);
