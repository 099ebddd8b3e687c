namespace Ardo.Engine;

/// <summary>Horizontal alignment of a label's lines. <see cref="Auto"/> aligns by the label's pivot.</summary>
public enum TextAlign { Auto, Left, Center, Right }
