namespace Ardo.Engine;

/// <summary>What came back: the bytes (none when they went into a file), and what went wrong, if anything. A server may send both.</summary>
public readonly record struct WebAnswer(byte[]? Bytes, string? Error);
