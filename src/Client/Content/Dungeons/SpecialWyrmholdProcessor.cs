namespace Ardo.Content;

/// <summary>Runs a special wyrmhold, a raid with rewards for the common progress during the run.</summary>
public sealed class SpecialWyrmholdProcessor : DungeonProcessor;
