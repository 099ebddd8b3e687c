namespace Ardo.Dialogue;

/// <summary>What the player can say to somebody beside goodbye, such as to ask for his wares.</summary>
public readonly record struct TalkAnswer(string Text, Action Opens);
