namespace Ardo.Platform;

/// <summary>An answer without data: only success or an error.</summary>
public sealed class VyxPimResult : VyxResult;
