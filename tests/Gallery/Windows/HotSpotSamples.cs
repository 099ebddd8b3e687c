/*
 * Pairs sample names with actions that first enter a hot spot through Sit and then open a window,
 * so that the window finds a stay already under way.
 */
using Ardo.Data;
using Ardo.World;

namespace Ardo.Gallery;

/// <summary>The display of a stay at a hot spot, and the buffs of its steps.</summary>
static class HotSpotSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("InGameInfo.Bath", (ui, _) =>
        {
            Sit();
            ui.Open(eUI_TYPE.InGameInfo);
        }),
        ("HotSpot", (ui, _) =>
        {
            Sit();
            ui.Open<HotSpotBuffInfoUI, UIEmptyParam>(eUI_TYPE.HotSpotInfo, default);
        }),
    ];

    static void Sit()
    {
        ServerTime time = DataManager.Instance.Access<ServerTime>();
        time.p_ServerTime = Clock.UtcNow.Ticks;
        HotSpotManager.Instance.EnterHotspot(1, time.p_ServerTime);
        // Entry used the earlier time, so the stay now looks about 80 seconds old.
        time.p_ServerTime = Clock.UtcNow.AddSeconds(80).Ticks;
    }
}
