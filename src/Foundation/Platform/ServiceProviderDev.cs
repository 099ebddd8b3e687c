namespace Ardo.Platform;

/// <summary>Services without a publisher's platform: players log in by name and password, and every call returns at once.</summary>
public sealed class ServiceProviderDev : ServiceProvider
{
    public override bool IsInit => true;

    public override void Init()
    {
    }

    public override void SetLocale(SystemLanguage language)
    {
    }

    public override void SetWorldID(int worldID)
    {
    }

    protected override AccountService MakeAccount() => new AccountServiceDev();

    protected override AnalyticsService MakeAnalytics() => new AnalyticsServiceDev();

    protected override CustomerService MakeCustomer() => new CustomerServiceDev();

    protected override NotificationService MakeNotification() => new NotificationServiceDev();

    protected override PermissionService MakePermission() => new PermissionServiceDev();

    protected override InAppPurchaseService MakeInAppPurchase() => new InAppPurchaseServiceDev();
}
