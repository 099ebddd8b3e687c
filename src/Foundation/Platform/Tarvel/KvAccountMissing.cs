namespace Ardo.Platform;

/// <summary>Used when no platform is installed. Every request fails, so that no caller waits for an answer or assumes success.</summary>
public sealed class KvAccountMissing : KvAccountNative
{
    static readonly string s_answer = Json.Write(new VyxPimResult { errorCode = (int)KvErrorCode.CODE_UNSUPPORTED, errorText = "No platform is installed" });

    public override void Call(string operation, object?[] args, Action<string>? onResult = null, Action<string, string>? onEvent = null) =>
        onResult?.Invoke(s_answer);

    public override T? Get<T>(string operation, params object?[] args)
        where T : default => default;
}
