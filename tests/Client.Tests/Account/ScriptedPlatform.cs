/*
 * Stands in for the platform's account service: Call records each operation name and, if the
 * caller passed a callback, picks the next scripted VyxResult and hands it over as JSON. Get
 * answers directly from Facts and leaves no trace in Calls. Tests change Answers or Facts
 * beforehand and count Calls afterwards.
 */
using Ardo.Platform;

namespace Ardo;

/// <summary>A platform whose answers a test defines. An operation with several answers returns them one after the other, and repeats the last one.</summary>
sealed class ScriptedPlatform : KvAccountNative
{
    public Dictionary<string, VyxResult[]> Answers { get; } = new()
    {
        ["enterPim"] = [new VyxPimResult()],
        ["login"] = [new VyxPimLoginResult { requestTag = KvRequestTypeTag.KvRequestTypeLoginWithGuest }],
        ["getUserInfo"] = [new VyxPimUserInfoResult { result = new() { kvsn = 77, kvToken = "token", kvaCode = "A-1" } }],
        ["getAdvertisingId"] = [new VyxPimAdIdResult { errorCode = 1 }],
        ["logout"] = [new VyxPimResult()],
    };

    public Dictionary<string, object> Facts { get; } = new()
    {
        ["getLoginType"] = (int)KvLoginType.KvLoginTypeGuest,
        ["getCountryLetterCode"] = "VN",
        ["getLocale"] = (int)KvLocale.VI_VN,
        ["getServiceKey"] = "4711",
    };

    public List<string> Calls { get; } = [];

    public int Count(string operation) => Calls.Count(call => call == operation);

    public override void Call(string operation, object?[] args, Action<string>? onResult = null, Action<string, string>? onEvent = null)
    {
        Calls.Add(operation);
        // An operation without a callback needs no entry in Answers; it is only recorded.
        if (onResult == null) return;
        VyxResult[] answers = Answers[operation];
        // Calls already contains this call, so the count is at least 1. With two answers, the
        // first three calls read indexes 0, 1 and 1.
        string json = Json.Write(answers[Math.Min(Count(operation), answers.Length) - 1]);
        // Real platforms answer on threads of their own.
        Task.Run(() => onResult(json)).Wait();
    }

    public override T? Get<T>(string operation, params object?[] args)
        where T : default => Facts.TryGetValue(operation, out object? fact) ? (T)fact : default;
}
