namespace Ardo.Platform;

/// <summary>Whether a login signed in, linked an account or changed to another one.</summary>
public enum VyxLoginResultType
{
    VyxLoginResultTypeLogin = 0,
    VyxLoginResultTypeLink = 1,
    VyxLoginResultTypeChange = 2,
}
