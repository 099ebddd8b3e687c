namespace Ardo.Platform;

/// <summary>Access to all services of the publisher. Each is created on first use.</summary>
public abstract class ServiceProvider : Service
{
    AccountService? m_accountService;
    AnalyticsService? m_analyticsService;
    CustomerService? m_customerService;
    NotificationService? m_notificationService;
    PermissionService? m_permissionService;
    InAppPurchaseService? m_InAppPurchaseService;

    /// <summary>Whether the services have started.</summary>
    public abstract bool IsInit { get; }

    /// <summary>Raised each time the services have started.</summary>
    public Signal delegateOnReady { get; } = new();

    /// <summary>Raised when the services couldn't start.</summary>
    public Signal delegateOnFail { get; } = new();

    public abstract void Init();

    /// <summary>Sets the language of the services' own windows.</summary>
    public abstract void SetLocale(SystemLanguage language);

    public abstract void SetWorldID(int worldID);

    public AccountService GetAccount() => m_accountService ??= MakeAccount();

    public AnalyticsService GetAnalytics() => m_analyticsService ??= MakeAnalytics();

    public CustomerService GetCustomer() => m_customerService ??= MakeCustomer();

    public NotificationService GetNotification() => m_notificationService ??= MakeNotification();

    public PermissionService GetPermission() => m_permissionService ??= MakePermission();

    public InAppPurchaseService GetInAppPurchase() => m_InAppPurchaseService ??= MakeInAppPurchase();

    protected abstract AccountService MakeAccount();

    protected abstract AnalyticsService MakeAnalytics();

    protected abstract CustomerService MakeCustomer();

    protected abstract NotificationService MakeNotification();

    protected abstract PermissionService MakePermission();

    protected abstract InAppPurchaseService MakeInAppPurchase();
}
