/*
 * Opens the map window and checks that changing the zone resets the zoom, the marks and the frame.
 * The constructor gives both zones their bounds before the window opens, and Show then switches
 * the zone, sets its single mark and runs a frame so that the icons are placed.
 */
using Ardo.Data;
using Ardo.Ui;
using zone_meta;

namespace Ardo.World;

/// <summary>The map of one zone in the map window.</summary>
public sealed class WorldMapTests : PlayerHost
{
    readonly WorldMapUI_Mini m_map;

    public WorldMapTests()
    {
        // Both zones are squares from -290 to 290. Lt has the larger Z, since Z grows towards the
        // top of the map.
        foreach (int zone in (ReadOnlySpan<int>)[FIELD, TOWN])
            MetaTable.Instance.Get<zone_data>(zone)!.BoundInfo = new() { Lt = new() { X = -290, Z = 290 }, Rb = new() { X = 290, Z = -290 } };
        m_map = ((WorldMapUI)UIManager.Instance!.Open(eUI_TYPE.WorldMap)!).m_pArea;
        Show(FIELD);
    }

    /// <summary>
    /// Icons that aren't in use stay in the list, so they are filtered out here.
    /// </summary>
    IEnumerable<InGameInfoMinimapIcon> Icons => m_map.m_mgrIcon.Icons.Where(icon => icon.IsUse);

    [Fact]
    public void EachZoneFillsTheFrameAndHasOnlyItsOwnMarks()
    {
        for (int i = 0; i < 5; i++) m_map.m_btnZoomUp.OnClick();
        Step();
        // After five clicks the map is at twice its size, so the mark at 280 lies at 560.
        Assert.Equal(new(560, 0, 0), Icons.Single().Node.LocalPosition);
        Show(TOWN);
        // The new zone starts unzoomed, with the mark at 280 again. Single also fails if the mark
        // of the old zone is still in use.
        Assert.Equal(new(280, 0, 0), Icons.Single().Node.LocalPosition);
        Rect frame = m_map.m_mapRootScrollView.panel.Area;
        Assert.Equal((-290, -290, 290, 290), (frame.X, frame.Y, frame.Right, frame.Top));
    }

    /// <summary>
    /// SetInfo chooses the zone before the mark is set, and the mark carries the same zone number.
    /// </summary>
    void Show(int zone)
    {
        m_map.SetInfo(zone, "");
        m_map.SetIconPosition([new("Boar", "", zone, new(280, 0, 0))]);
        Step();
    }
}
