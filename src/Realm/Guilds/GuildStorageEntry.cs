namespace Ardo.Realm.Guilds;

/// <summary>An entry in the log of a guild storage.</summary>
/// <param name="At">The time of the change.</param>
/// <param name="Item">The item type.</param>
/// <param name="Count">The number of items.</param>
/// <param name="Way">The source of added items (GuildItemSrc_e) or the reason why they were removed (GuildItemDst_e).</param>
/// <param name="To">The recipient of distributed items; 0 for added ones.</param>
public sealed record GuildStorageEntry([property: PastDate] DateTime At, int Item, int Count, int Way, long To = 0);
