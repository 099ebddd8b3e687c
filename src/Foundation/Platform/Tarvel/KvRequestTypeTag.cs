namespace Ardo.Platform;

/// <summary>The request that an answer of the platform belongs to.</summary>
public enum KvRequestTypeTag
{
    KvRequestTypeLoginWithVO = 0,
    KvRequestTypeGetUserInfo = 5,
    KvRequestTypeLoginWithApple = 9982,
    KvRequestTypeLoginWithGPlus = 9997,
    KvRequestTypeLoginWithFB = 9998,
    KvRequestTypeLoginWithGuest = 9999,
}
