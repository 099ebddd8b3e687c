namespace Ardo.Engine;

/// <summary>Where lines stand in a label; <see cref="Auto"/> follows its pivot.</summary>
public enum TextAlign { Auto, Left, Center, Right }
