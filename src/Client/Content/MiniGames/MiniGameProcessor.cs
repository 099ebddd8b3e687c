namespace Ardo.Content;

/// <summary>Base of the rules of one kind of mini game; it lives as long as that game runs.</summary>
public abstract class MiniGameProcessor : RunProcessor;
