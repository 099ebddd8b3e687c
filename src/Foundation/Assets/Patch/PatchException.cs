namespace Ardo.Assets;

/// <summary>Ends a patch step with the text that the player is told.</summary>
public sealed class PatchException(string message) : Exception(message);
