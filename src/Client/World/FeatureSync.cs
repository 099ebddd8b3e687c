using Ardo.Net;
using ardo_msg;

namespace Ardo.World;

/// <summary>What a feature asks the server for when the player comes into a zone where he has his menus; each is found by itself.</summary>
public abstract class FeatureSync : IFeatureService
{
    /// <summary>What is asked again and again, from the first zone after a login on.</summary>
    public virtual IEnumerable<PacketTimer> Repeated => [];

    /// <summary>With each zone: what changes while the player is elsewhere.</summary>
    public virtual void Renew(NetworkManager network)
    {
    }

    /// <summary>With the first zone: what the game knows from then on.</summary>
    public virtual void Begin(NetworkManager network)
    {
    }

    protected static PacketTimer Every(ulong seconds, Id_e id, Action<NetworkManager> ask) => new(PacketLoopTypes.Seconds, id, seconds, () => Send(ask));

    /// <summary>At each daily reset.</summary>
    protected static PacketTimer EachDay(Id_e id, Action<NetworkManager> ask) => new(PacketLoopTypes.Day, id, 0, () => Send(ask));

    /// <summary>Nobody waits for these answers.</summary>
    internal static void Send(Action<NetworkManager> requests)
    {
        if (NetworkManager.Instance is { } network) network.Unawaited(() => requests(network));
    }
}
