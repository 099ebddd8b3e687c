/*
 * Gives the game one typed entry to the platform's native library. Request starts an operation
 * whose JSON answer Result turns into an object, while account.Get returns values that are known
 * at once. Result and Events pass their work to App.Post, because the library may call back from
 * any thread. Until another account is set, KvAccountMissing answers: requests fail, and direct
 * values are the default of their type.
 */
using System.Text.Json.Nodes;

namespace Ardo.Platform;

/// <summary>The publisher's platform. Callbacks run on the main thread, in a later frame and in the order of the answers.</summary>
public sealed partial class Pim : Singleton<Pim>
{
    /// <summary>
    /// Each call uses the account set at that moment, so a real library must be in place before
    /// EnterPim is called.
    /// </summary>
    public KvAccountNative account { get; set; } = new KvAccountMissing();

    /// <summary>Whether a request failed because of the network.</summary>
    public static bool IsNetworkError(int errorCode) => (KvErrorCode)errorCode is KvErrorCode.CODE_INVALID_NETWORK or KvErrorCode.CODE_NETWORK_CANCELED
        or KvErrorCode.CODE_NETWORK_TIMEOUT or KvErrorCode.CODE_NETWORK_UNAVAILABLE or KvErrorCode.CODE_NETWORK_CONNECTION_LOST;

    public void EnterPim(Action<VyxPimResult> action) => Request("enterPim", action);

    public void SetOptions(KvOptions options) => account.Call("setOptions", [Json.Write(options)]);

    /// <summary>Lets the player choose or create an account.</summary>
    public void Login(Action<VyxPimLoginResult> action) => Request("login", action);

    /// <summary>
    /// Uses the same operation as the login without a type; only the added number, such as 9999 for
    /// a guest, selects the type.
    /// </summary>
    public void Login(KvLoginType loginType, Action<VyxPimLoginResult> action) => Request("login", action, (int)loginType);

    public void ShowAccountMenu(Action<VyxPimLoginResult> action) => Request("showAccountMenu", action);

    public void GetUserInfo(Action<VyxPimUserInfoResult> action) => Request("getUserInfo", action);

    public void GetAdvertisingId(Action<VyxPimAdIdResult> action) => Request("getAdvertisingId", action);

    public void Logout(Action<VyxPimResult> action) => Request("logout", action);

    /// <summary>Deletes the player's account.</summary>
    public void UnregisterService(Action<VyxPimResult> action) => Request("unregisterService", action);

    /// <summary>
    /// Without a platform the number is 0, which is KvLoginTypeDefault.
    /// </summary>
    public KvLoginType GetLoginType() => (KvLoginType)account.Get<int>("getLoginType");

    public string GetCountryLetterCode() => account.Get<string>("getCountryLetterCode") ?? "";

    public void SetLocale(KvLocale locale) => account.Call("setLocale", [(int)locale]);

    /// <summary>
    /// Without a platform the number is 0, which is no member of KvLocale, so a switch over the
    /// result needs a default case.
    /// </summary>
    public KvLocale GetLocale() => (KvLocale)account.Get<int>("getLocale");

    public string GetServiceKey() => account.Get<string>("getServiceKey") ?? "";

    /// <summary>Whether this error means that the platform no longer accepts the player's login.</summary>
    public bool IsAuthCrashError(int errorCode) => account.Get<bool>("isAuthCrashError", errorCode);

    /// <summary>
    /// The returned flag comes straight from the library and is false without a platform.
    /// </summary>
    public bool SendVOLog(string type, string logData) => account.Get<bool>("sendVOLog", type, logData);

    public void SetTarvelAnalyticsUserInfo(string accountNo, string? sessionId) => account.Call("setTarvelAnalyticsUserInfo", [accountNo, sessionId]);

    public bool SetTarvelAnalyticsUserExtraInfo(string key, string value) => account.Get<bool>("setTarvelAnalyticsUserExtraInfo", key, value);

    /// <summary>Registers the device for the publisher's push messages.</summary>
    public void PushInit(Action<JsonNode?>? pushReceiveAction, string senderId) =>
        account.Call("pushInit", [false, senderId], onEvent: Events(("OnReceiveNotification", text => pushReceiveAction?.Invoke(JsonNode.Parse(text)))));

    /// <summary>
    /// The type of the action decides how the JSON is read, so it must fit the operation.
    /// </summary>
    void Request<T>(string operation, Action<T> action, params object?[] args) where T : VyxResult => account.Call(operation, args, Result(action));

    /// <summary>
    /// Reading happens inside the posted action, so a bad answer throws there and not in the
    /// library's thread. If the action is null, the JSON isn't read at all.
    /// </summary>
    static Action<string> Result<T>(Action<T>? action) where T : VyxResult =>
        json => App.Post(() => action?.Invoke(Json.Read<T>(json) ?? throw new InvalidDataException("The platform answered nothing")));

    /// <summary>
    /// Events with an unknown name are ignored. For showBanner, "onBannerClick" runs only the click
    /// handler and "onDismissBanner" only the other one.
    /// </summary>
    static Action<string, string> Events(params (string Name, Action<string> Handler)[] handlers) => (name, text) => App.Post(() =>
    {
        foreach ((string known, Action<string> handler) in handlers)
            if (known == name) handler(text);
    });
}
