namespace Ardo.Ui;

/// <summary>On a box that opens inside a window: the back key puts it away, and only then the window.</summary>
public sealed class ClosesFirst : Component;
