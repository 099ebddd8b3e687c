namespace Ardo.Content;

/// <summary>Runs a wyrmhold, a dungeon that players enter from a room of the time-space garden.</summary>
public sealed class WyrmholdProcessor : DungeonProcessor;
