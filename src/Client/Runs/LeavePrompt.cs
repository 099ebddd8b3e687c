namespace Ardo.Runs;

/// <summary>The text ids of the question whether to leave a run.</summary>
/// <param name="Text">Says what the player would lose.</param>
/// <param name="Button">The label of the button to leave; 0 for the default.</param>
public readonly record struct LeavePrompt(int Title, int Text, int Button = 0);
