namespace Ardo.Dialogue;

/// <summary>An answer that the player can give to an NPC, such as a request to open the shop, and the action that it starts.</summary>
public readonly record struct TalkAnswer(string Text, Action Opens);
