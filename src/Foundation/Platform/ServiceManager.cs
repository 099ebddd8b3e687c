namespace Ardo.Platform;

/// <summary>Gives the one provider of publisher services.</summary>
public sealed class ServiceManager : Singleton<ServiceManager>
{
    ServiceProvider? m_serviceProvider;

    /// <summary>Reports an event to the service that shows offers, as most features do.</summary>
    public static void SendEvent(string strEventID) => Instance.GetServiceProvider().GetAnalytics().SendEvent(eEventTrackerType.Tapjoy, strEventID);

    public ServiceProvider GetServiceProvider() => m_serviceProvider ??= PlatformSettings.IsUsed ? new ServiceTarvel() : new ServiceProviderDev();
}
