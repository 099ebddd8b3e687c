namespace Ardo.Platform;

/// <summary>Login types of the platform.</summary>
public enum KvLoginType
{
    KvLoginTypeDefault = 0,
    KvLoginTypeFaceBook = 101,
    KvLoginTypeGooglePlus = 103,
    KvLoginTypeApple = 110,
    KvLoginTypeGuest = 9999,
}
