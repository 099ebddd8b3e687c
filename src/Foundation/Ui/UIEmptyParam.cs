namespace Ardo.Ui;

/// <summary>The parameter of a window that needs none.</summary>
public readonly record struct UIEmptyParam;
