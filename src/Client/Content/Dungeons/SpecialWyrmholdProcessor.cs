namespace Ardo.Content;

/// <summary>Runs a special wyrmhold, a raid in which the players also get rewards during the run.</summary>
public sealed class SpecialWyrmholdProcessor : DungeonProcessor;
