namespace Ardo.Core;

/// <summary>Marks the root node of the intro scene.</summary>
public sealed class IntroManager : SingletonMB<IntroManager>;
