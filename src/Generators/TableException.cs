namespace Ardo.Generators;

/// <summary>An error in a table line; the message is shown to the developer.</summary>
public sealed class TableException(string message) : Exception(message);
