namespace Ardo.Platform;

/// <summary>The push messages that the player wants.</summary>
public sealed class VyxPimGetPushPolicyResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public VyxPushPolicies policies = new();
    }
}
