namespace Ardo.Account;

/// <summary>Gives the one provider of publisher services.</summary>
public sealed class ServiceManager : Singleton<ServiceManager>
{
    readonly ServiceProvider m_Provider = new();

    public ServiceProvider GetServiceProvider() => m_Provider;
}
