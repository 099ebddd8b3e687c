namespace Ardo.Platform;

/// <summary>What a login did.</summary>
public enum VyxLoginResultType
{
    VyxLoginResultTypeLogin = 0,
    VyxLoginResultTypeLink = 1,
    VyxLoginResultTypeChange = 2,
}
