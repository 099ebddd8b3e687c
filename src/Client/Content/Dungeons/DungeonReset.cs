using money_meta;

namespace Ardo.Content;

/// <summary>How often the player has reset the used entries of a dungeon type today, how often he may do so, and the price.</summary>
/// <param name="Text">Id of the text that asks for confirmation.</param>
public readonly record struct DungeonReset(int Used, int Limit, int Price, money_type_e Money, int Text);
