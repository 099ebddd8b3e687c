namespace Ardo.Realm.Net;

/// <summary>
/// The rules of one feature, in a file of its own with the requests that it takes. Every class that is one is made when the realm starts,
/// with the <see cref="GameServer"/> if its constructor asks for it; no list names it.
/// </summary>
public interface IFeature
{
    /// <summary>Says which requests it takes, and which events it follows.</summary>
    void Register(RequestHandlers handlers);
}
