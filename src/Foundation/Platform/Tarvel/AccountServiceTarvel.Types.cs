/*
 * Translates through one table, read forwards for a login request and backwards for the type that
 * the platform reports; request tags have their own switch.
 */
using Ardo.Data;

namespace Ardo.Platform;

// Converts between the game's and the platform's login types.
public sealed partial class AccountServiceTarvel
{
    /// <summary>
    /// Each platform type may appear only once, as the search by value takes the first pair that
    /// matches.
    /// </summary>
    static readonly Dictionary<eLoginType, KvLoginType> s_Types = new()
    {
        [eLoginType.Google] = KvLoginType.KvLoginTypeGooglePlus,
        [eLoginType.Facebook] = KvLoginType.KvLoginTypeFaceBook,
        [eLoginType.Guest] = KvLoginType.KvLoginTypeGuest,
        [eLoginType.Apple] = KvLoginType.KvLoginTypeApple,
    };

    static KvLoginType GetVoLoginType(eLoginType type)
    {
        if (s_Types.TryGetValue(type, out KvLoginType found)) return found;
        Log($"login type is wrong : {type}");
        // LogIn takes this value as a sign to send no request.
        return KvLoginType.KvLoginTypeDefault;
    }

    /// <summary>Returns the game's login type for a platform type; for an unknown platform type, the current login type.</summary>
    eLoginType ConvertLoginType(KvLoginType type) =>
        s_Types.FirstOrDefault(pair => pair.Value == type) is { Key: not eLoginType.None and var found } ? found : loginType;

    /// <summary>
    /// A user info tag names no network, so the last login type stays; None for unlisted tags makes
    /// the next LogIn open the login window.
    /// </summary>
    eLoginType ConvertLoginType(KvRequestTypeTag tag) => tag switch
    {
        KvRequestTypeTag.KvRequestTypeGetUserInfo => lastLoginType,
        KvRequestTypeTag.KvRequestTypeLoginWithApple => eLoginType.Apple,
        KvRequestTypeTag.KvRequestTypeLoginWithGPlus => eLoginType.Google,
        KvRequestTypeTag.KvRequestTypeLoginWithFB => eLoginType.Facebook,
        KvRequestTypeTag.KvRequestTypeLoginWithGuest => eLoginType.Guest,
        _ => eLoginType.None,
    };
}
