namespace Ardo.Platform;

/// <summary>The push messages that the player wants: advertisements, messages at night, and the game's own categories.</summary>
public sealed class VyxPushPolicies
{
    public VyxPushPolicy? adPolicy, nightPolicy;
    public Dictionary<string, VyxPushPolicy> gamePolicies = [];

    public IReadOnlyList<VyxPushPolicy> GetGamePolicyList() => [.. gamePolicies.Values];

    public void SetEnableAdPolicy(bool enable) => (adPolicy ??= new() { key = "1" }).enable = enable;

    public void SetEnableNightPolicy(bool enable) => (nightPolicy ??= new() { key = "2" }).enable = enable;

    public void SetGamePolicyEnable(string key, bool enable)
    {
        if (!gamePolicies.TryGetValue(key, out VyxPushPolicy? policy)) gamePolicies.Add(key, policy = new() { key = key });
        policy.enable = enable;
    }
}
