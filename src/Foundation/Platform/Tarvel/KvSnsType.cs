namespace Ardo.Platform;

/// <summary>Networks that an account can be connected to.</summary>
public enum KvSnsType
{
    KvSnsTypeFaceBook = 101,
}
