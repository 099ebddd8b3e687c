namespace Ardo.Account;

/// <summary>The publisher's services behind one face. Each is made on first request and stays.</summary>
public abstract class ServiceProvider : Service
{
    AccountService? m_accountService;
    AnalyticsService? m_analyticsService;
    NotificationService? m_notificationService;

    /// <summary>The services have started.</summary>
    public abstract bool IsInit { get; }

    /// <summary>Called each time the services have started.</summary>
    public Signal delegateOnReady { get; } = new();

    /// <summary>Called when they could not.</summary>
    public Signal delegateOnFail { get; } = new();

    public abstract void Init();

    /// <summary>The language in which the services speak to the player.</summary>
    public abstract void SetLocale(SystemLanguage language);

    public abstract void SetWorldID(int worldID);

    public AccountService GetAccount() => m_accountService ??= MakeAccount();

    public AnalyticsService GetAnalytics() => m_analyticsService ??= MakeAnalytics();

    public NotificationService GetNotification() => m_notificationService ??= MakeNotification();

    protected abstract AccountService MakeAccount();

    protected abstract AnalyticsService MakeAnalytics();

    protected abstract NotificationService MakeNotification();
}
