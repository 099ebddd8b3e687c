namespace Ardo.Core;

/// <summary>Marks the intro scene's root object.</summary>
public sealed class IntroManager : SingletonMB<IntroManager>;
