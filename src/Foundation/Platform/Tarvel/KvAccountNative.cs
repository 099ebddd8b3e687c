namespace Ardo.Platform;

/// <summary>The door to the publisher's platform, which takes its operations by name. It may answer from any thread.</summary>
public abstract class KvAccountNative
{
    /// <summary>Starts an operation, whose result comes once, as JSON. What happens before that comes with its name.</summary>
    public abstract void Call(string operation, object?[] args, Action<string>? onResult = null, Action<string, string>? onEvent = null);

    /// <summary>Asks what the platform knows at once.</summary>
    public abstract T? Get<T>(string operation, params object?[] args);
}
