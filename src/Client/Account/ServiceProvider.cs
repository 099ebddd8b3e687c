namespace Ardo.Account;

/// <summary>The publisher's services behind one face.</summary>
public class ServiceProvider
{
    /// <summary>The language in which the services speak to the player.</summary>
    public SystemLanguage Locale { get; private set; }

    /// <summary>The services have started.</summary>
    public bool IsInit { get; private set; }

    /// <summary>Called each time the services have started.</summary>
    public Signal delegateOnReady { get; } = new();

    public virtual void Init()
    {
        IsInit = true;
        delegateOnReady.Invoke();
    }

    public virtual void SetLocale(SystemLanguage language) => Locale = language;
}
