namespace Ardo.Engine;

/// <summary>A key that went down or repeats while it is held, such as "Left", "Home", "Backspace", "Enter" or "A".</summary>
public readonly record struct KeyStroke(string Key, bool Shift, bool Control);
