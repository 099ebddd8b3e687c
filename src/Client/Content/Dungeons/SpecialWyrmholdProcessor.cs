namespace Ardo.Content;

/// <summary>A raid that pays on the way for what all have done together.</summary>
public sealed class SpecialWyrmholdProcessor : DungeonProcessor;
