namespace Ardo.Account;

/// <summary>Sends nothing, so it only writes down what the player wants.</summary>
public sealed class NotificationServiceDev : NotificationService
{
    public override void SetPushEnable(ePushType type, bool bEnable) => Log($"{type}, {bEnable}");
}
