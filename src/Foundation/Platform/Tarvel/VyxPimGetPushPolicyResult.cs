namespace Ardo.Platform;

/// <summary>Which messages the player wants.</summary>
public sealed class VyxPimGetPushPolicyResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public VyxPushPolicies policies = new();
    }
}
