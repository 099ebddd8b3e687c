namespace Ardo.Platform;

/// <summary>The interface to the platform's native library, whose operations are called by name. Callbacks can come from any thread.</summary>
public abstract class KvAccountNative
{
    /// <summary>Starts an operation. onResult gets its result once, as JSON; onEvent gets name and data of events before that.</summary>
    public abstract void Call(string operation, object?[] args, Action<string>? onResult = null, Action<string, string>? onEvent = null);

    /// <summary>Returns a value that the platform knows without a request.</summary>
    public abstract T? Get<T>(string operation, params object?[] args);
}
