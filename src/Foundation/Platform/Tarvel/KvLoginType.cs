namespace Ardo.Platform;

/// <summary>The platform's ways to log in.</summary>
public enum KvLoginType
{
    KvLoginTypeDefault = 0,
    KvLoginTypeFaceBook = 101,
    KvLoginTypeGooglePlus = 103,
    KvLoginTypeApple = 110,
    KvLoginTypeGuest = 9999,
}
