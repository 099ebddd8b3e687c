namespace Ardo.Platform;

/// <summary>Whether a login signed the player in, linked another account or changed to another account.</summary>
public enum VyxLoginResultType
{
    VyxLoginResultTypeLogin = 0,
    VyxLoginResultTypeLink = 1,
    VyxLoginResultTypeChange = 2,
}
