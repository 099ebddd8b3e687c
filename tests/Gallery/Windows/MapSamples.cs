using Ardo.Data;
using Ardo.World;

namespace Ardo.Gallery;

/// <summary>The maps of areas.</summary>
static class MapSamples
{
    const int MEADOW = 21102001;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("WorldMap.Area", (ui, _) =>
        {
            Data.World world = DataManager.Instance.Access<Data.World>();
            world.InitLoadTable();
            world.SetZoneMetaData(MEADOW);
            ui.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(MEADOW));
        }),
    ];
}
