namespace Ardo.Engine;

/// <summary>Result of a download: the content (null if it was written to a file) and the error, or null. A failed request can have both.</summary>
public readonly record struct WebAnswer(byte[]? Bytes, string? Error);
