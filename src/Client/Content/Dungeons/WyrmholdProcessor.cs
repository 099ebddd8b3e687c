namespace Ardo.Content;

/// <summary>A dungeon outside time, into which one goes from a room of the garden.</summary>
public sealed class WyrmholdProcessor : DungeonProcessor;
