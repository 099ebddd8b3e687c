namespace Ardo.Platform;

/// <summary>Creates the provider of the publisher's services on first use.</summary>
public sealed class ServiceManager : Singleton<ServiceManager>
{
    ServiceProvider? m_serviceProvider;

    /// <summary>Reports an event to the offer service, the one that gets most events.</summary>
    public static void SendEvent(string strEventID) => Instance.GetServiceProvider().GetAnalytics().SendEvent(eEventTrackerType.Tapjoy, strEventID);

    public ServiceProvider GetServiceProvider() => m_serviceProvider ??= PlatformSettings.IsUsed ? new ServiceTarvel() : new ServiceProviderDev();
}
