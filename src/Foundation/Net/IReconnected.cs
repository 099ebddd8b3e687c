namespace Ardo.Net;

/// <summary>A manager that has to end something once the connection is back: a guide, a search for players.</summary>
public interface IReconnected
{
    void OnReconnectComplete();
}
