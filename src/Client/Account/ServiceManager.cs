namespace Ardo.Account;

/// <summary>Gives the one provider of publisher services.</summary>
public sealed class ServiceManager : Singleton<ServiceManager>
{
    ServiceProvider? m_serviceProvider;

    public ServiceProvider GetServiceProvider() => m_serviceProvider ??= new ServiceProviderDev();
}
