namespace Ardo.Ui;

/// <summary>The parameter of windows that need none.</summary>
public readonly record struct UIEmptyParam;
