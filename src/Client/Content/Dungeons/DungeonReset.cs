using money_meta;

namespace Ardo.Content;

/// <summary>How often the entries of a dungeon type were reset today, how often they can be, and the price.</summary>
/// <param name="Text">Id of the text that asks for confirmation.</param>
public readonly record struct DungeonReset(int Used, int Limit, int Price, money_type_e Money, int Text);
