namespace Ardo.Account;

/// <summary>The bridge to what the device offers beyond the engine.</summary>
public sealed class NativeManager : AutoSingletonMB<NativeManager>
{
    /// <summary>Takes a line for the device's own log, which the game does not keep.</summary>
    public void Log(params object?[] args)
    {
    }

    /// <summary>Where features report failures that they have handled; no crash-reporting service listens.</summary>
    public static void FabricException(string name, string reason, string stackTraceString)
    {
    }
}
