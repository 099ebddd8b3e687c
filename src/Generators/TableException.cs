namespace Ardo.Generators;

/// <summary>Something in a line that can't be as it stands.</summary>
public sealed class TableException(string message) : Exception(message);
