namespace Ardo.Realm.Net;

/// <summary>
/// A feature of the realm: its rules and the requests that it handles. All classes that implement this are found by reflection and created when the realm
/// starts, with the <see cref="GameServer"/> if the constructor takes it.
/// </summary>
public interface IFeature
{
    /// <summary>Registers the feature's request and event handlers. All other features exist by then, and can be used.</summary>
    void Register(RequestHandlers handlers) { }
}
