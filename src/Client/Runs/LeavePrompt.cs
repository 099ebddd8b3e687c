namespace Ardo.Runs;

/// <summary>The question before the way out, by texts.</summary>
/// <param name="Title">What it is about.</param>
/// <param name="Text">What is lost.</param>
/// <param name="Button">Who goes; 0 for the button's own word.</param>
public readonly record struct LeavePrompt(int Title, int Text, int Button = 0);
