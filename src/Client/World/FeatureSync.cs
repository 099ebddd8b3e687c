using Ardo.Net;
using ardo_msg;

namespace Ardo.World;

/// <summary>The data that a feature requests from the server when the player enters a zone with menus. Derived classes are found by reflection.</summary>
public abstract class FeatureSync : IFeatureService
{
    /// <summary>Requests that are repeated, beginning in the first zone after a login.</summary>
    public virtual IEnumerable<PacketTimer> Repeated => [];

    /// <summary>Requests data that may have changed while the player was in another zone. Called in each zone.</summary>
    public virtual void Renew(NetworkManager network)
    {
    }

    /// <summary>Requests data that the client keeps up to date by itself afterwards. Called in the first zone.</summary>
    public virtual void Begin(NetworkManager network)
    {
    }

    protected static PacketTimer Every(ulong seconds, Id_e id, Action<NetworkManager> ask) => new(PacketLoopTypes.Seconds, id, seconds, () => Send(ask));

    /// <summary>Creates a timer that sends a request at each daily reset.</summary>
    protected static PacketTimer EachDay(Id_e id, Action<NetworkManager> ask) => new(PacketLoopTypes.Day, id, 0, () => Send(ask));

    /// <summary>Sends requests without showing the player that the client waits for the answers.</summary>
    internal static void Send(Action<NetworkManager> requests)
    {
        if (NetworkManager.Instance is { } network) network.Unawaited(() => requests(network));
    }
}
