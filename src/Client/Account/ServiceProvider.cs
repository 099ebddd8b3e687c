namespace Ardo.Account;

/// <summary>The publisher's services behind one face.</summary>
public class ServiceProvider
{
    /// <summary>The language in which the services speak to the player.</summary>
    public SystemLanguage Locale { get; private set; }

    public virtual void SetLocale(SystemLanguage language) => Locale = language;
}
