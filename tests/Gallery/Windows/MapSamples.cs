/*
 * Opens the world map on one of four zones for the gallery, optionally with a boss chosen or
 * switched to another page.
 */
using Ardo.Data;
using Ardo.World;

namespace Ardo.Gallery;

/// <summary>The maps of zones.</summary>
static class MapSamples
{
    const int MEADOW = 21102001, FEN = 21102002, COPPERDEEP = 21102003, TOWN = 21401001;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("WorldMap.Area", (ui, _) => Show(ui, MEADOW)),
        ("WorldMap.Fen", (ui, _) => Show(ui, FEN)),
        ("WorldMap.Copperdeep", (ui, _) => Show(ui, COPPERDEEP)),
        ("WorldMap.Town", (ui, _) => Show(ui, TOWN)),
        ("WorldMap.Boss", (ui, _) => Show(ui, MEADOW, isBossChosen: true)),
        ("WorldMap.World", (ui, _) =>
        {
            Show(ui, MEADOW);
            ui.Get<WorldMapUI>(eUI_TYPE.WorldMap)!.m_tgPage.Check(0);
        }),
    ];

    /// <summary>
    /// The tables are loaded and the zone is set before the window opens, and the boss is looked up
    /// in the same world data. With isBossChosen the zone must have at least one boss spawner, as
    /// the first is taken by index.
    /// </summary>
    static void Show(UIManager ui, int zone, bool isBossChosen = false)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        world.InitLoadTable();
        world.SetZoneMetaData(zone);
        ui.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(zone, isBossChosen ? world.GetMapBossInfoSpawnerList(zone)[0] : null));
    }
}
