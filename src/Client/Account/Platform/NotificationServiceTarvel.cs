namespace Ardo.Account;

/// <summary>Messages of the publisher's platform.</summary>
public sealed class NotificationServiceTarvel : NotificationService
{
    /// <summary>The platform keeps all choices together, so it is asked for them first.</summary>
    public override void SetPushEnable(ePushType type, bool bEnable) => Pim.Instance.GetPushPolicy(answer =>
    {
        if (answer.errorCode != 0) return;
        VyxPushPolicies policies = answer.result.policies;
        if (type == ePushType.Night) policies.SetEnableNightPolicy(bEnable);
        else
        {
            foreach (VyxPushPolicy policy in policies.GetGamePolicyList()) policies.SetGamePolicyEnable(policy.key, bEnable);
            policies.SetEnableAdPolicy(bEnable);
        }
        Pim.Instance.SetPushPolicy(policies, result => Log($"SetPushPolicy : {result}"));
    });
}
