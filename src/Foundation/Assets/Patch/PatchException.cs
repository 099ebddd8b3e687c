namespace Ardo.Assets;

/// <summary>Ends a patch step. The player sees the message.</summary>
public sealed class PatchException(string message) : Exception(message);
