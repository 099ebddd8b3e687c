namespace Ardo.Platform;

/// <summary>Social networks that an account can be linked to.</summary>
public enum KvSnsType
{
    KvSnsTypeFaceBook = 101,
}
