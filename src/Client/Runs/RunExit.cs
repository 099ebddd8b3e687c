using Ardo.Net;
using ardo_msg;

namespace Ardo.Runs;

/// <summary>
/// The one way out of a run. Nothing of it is forgotten before the realm has let the player go, with which each feature forgets its own: when no answer
/// comes he is still in it, and may ask again.
/// </summary>
public static class RunExit
{
    static readonly Id_e[] s_way = [Id_e.sa_zone_leave, Id_e.sn_event_zone_change, Id_e.sa_zone_enter];

    /// <summary>The answer, or what follows it, is still to come.</summary>
    public static bool IsAsked => NetworkManager.Instance is { } network && Array.Exists(s_way, network.IsWaitingFor);

    public static void Ask()
    {
        if (NetworkManager.Instance is not { } network || IsAsked) return;
        network.WaitFor(Id_e.sa_zone_leave);
        network.cq_zone_leave();
    }
}
