using Ardo.Net;
using ardo_msg;

namespace Ardo.Runs;

/// <summary>
/// Leaves the current run. Features keep the run's data until the server has moved the player: if no answer comes, he is still in the run and can ask again.
/// </summary>
public static class RunExit
{
    static readonly Id_e[] s_way = [Id_e.sa_zone_leave, Id_e.sn_event_zone_change, Id_e.sa_zone_enter];

    /// <summary>Whether the server's answer or the change of zones that follows it is still pending.</summary>
    public static bool IsAsked => NetworkManager.Instance is { } network && Array.Exists(s_way, network.IsWaitingFor);

    public static void Ask()
    {
        if (NetworkManager.Instance is not { } network || IsAsked) return;
        network.WaitFor(Id_e.sa_zone_leave);
        network.cq_zone_leave();
    }
}
