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
    ];

    static void Show(UIManager ui, int zone)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        world.InitLoadTable();
        world.SetZoneMetaData(zone);
        ui.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(zone));
    }
}
