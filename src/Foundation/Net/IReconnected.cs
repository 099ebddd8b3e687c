namespace Ardo.Net;

/// <summary>Implemented by managers that have to clean up after a reconnection, for example end a tutorial or a search for players.</summary>
public interface IReconnected
{
    void OnReconnectComplete();
}
