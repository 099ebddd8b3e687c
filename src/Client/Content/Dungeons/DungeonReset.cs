using money_meta;

namespace Ardo.Content;

/// <summary>How often a kind of dungeon was begun anew today, how often that is possible, and for what.</summary>
/// <param name="Text">The question.</param>
public readonly record struct DungeonReset(int Used, int Limit, int Price, money_type_e Money, int Text);
