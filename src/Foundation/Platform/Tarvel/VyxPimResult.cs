namespace Ardo.Platform;

/// <summary>An answer that says no more than whether it went well.</summary>
public sealed class VyxPimResult : VyxResult;
