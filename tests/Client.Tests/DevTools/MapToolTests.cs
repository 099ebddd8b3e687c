/*
 * Checks that the map tool's edits change nothing but what was asked, in place texts, table rows
 * and the editor's objects. The text tests hand an old and a new Spot, or only a new one, to the
 * edit methods and compare the whole result with the input after one Replace, so a stray change
 * anywhere fails. Null means that no matching zone, entry or row was found. The last test takes
 * rows through the editor's components instead, which need nodes and a frame.
 */
using spawner_meta;
using trigger_meta;
using static Ardo.DevTools.MapToolText;

namespace Ardo.DevTools;

public class MapToolTests : TestHost
{
    const int MEADOW = 21102001;

    /// <summary>
    /// The raw string has no line break at its end, so a line added to the last zone must bring its
    /// own.
    /// </summary>
    const string PLACE = """
        place field01 size=160
          put fire 9.2 12.2

          zone 21404001..21404201 GuildWar
            spawn boar 14 -12 radius=10 count=4

          zone 21102001 Field zoneName="Emberfall Meadow"
            start -12.5 -60 turn=15
            exit 14 -12 radius=3.5 to=21401001
            npc brindle 16.4 -9.6 turn=120 icon=map_icon_folk
            spawn boar 14 -12 radius=10 count=4 respawn=20
        """;

    /// <summary>
    /// Turn 0 matches an entry without the word turn.
    /// </summary>
    static readonly Spot s_boars = new(Spot.UNITS, 14, -12, ("turn", 0), ("radius", 10), ("count", 4), ("respawn", 20));

    /// <summary>Another zone, and an object of another type, have an entry at the same position. Neither may change.</summary>
    [Fact]
    public void OnlyTheWordsThatChangedAreWritten()
    {
        string? text = Change(PLACE, MEADOW, s_boars, new(Spot.UNITS, 13.5, 7, ("turn", 90), ("radius", 10), ("count", 2), ("respawn", 20)));
        Assert.Equal(PLACE.Replace("spawn boar 14 -12 radius=10 count=4 respawn=20", "spawn boar 13.5 7 radius=10 count=2 respawn=20 turn=90"), text);
        // The text says 3.5, the Spots say 3. As the old and the new Spot agree, the radius counts
        // as unchanged and 3.5 stays.
        Assert.Equal(PLACE.Replace("exit 14 -12 ", "exit 15 -12 "),
            Change(PLACE, MEADOW, new(Spot.WAYS, 14, -12, ("radius", 3)), new(Spot.WAYS, 15, -12, ("radius", 3))));
        Assert.Equal(PLACE.Replace("start -12.5 -60 turn=15", "start 0 0 turn=30"),
            Change(PLACE, MEADOW, new(Spot.START, -12.5, -60, ("turn", 15)), new(Spot.START, 0, 0, ("turn", 30))));
        Assert.Null(Change(PLACE, MEADOW, s_boars with { X = 15 }, s_boars));
        Assert.Null(Change(PLACE, 21109999, s_boars, s_boars));
    }

    [Fact]
    public void LinesComeAndGoInTheirOwnZone()
    {
        // 21404101 lies in the range 21404001..21404201. The entry is found although it has no
        // respawn, unlike s_boars.
        Assert.Equal(PLACE.Replace("\n    spawn boar 14 -12 radius=10 count=4\n", "\n"), Change(PLACE, 21404101, s_boars, null));
        // Turn and respawn are 0 and so aren't written.
        Assert.Equal(PLACE + "\n    spawn 30101 1 2.25 radius=3 count=5",
            Add(PLACE, MEADOW, 30101, new(Spot.UNITS, 1, 2.25, ("turn", 0), ("radius", 3), ("count", 5), ("respawn", 0))));
        Assert.Null(Add(PLACE, 1, 30101, s_boars));
        const string WAY = "    exit 14 -12 radius=3.5 to=21401001\n";
        // The copy takes what a Spot doesn't hold, such as to=21401001, from the line it repeats.
        Assert.Equal(PLACE.Replace(WAY, $"{WAY}    exit -3 8 radius=3.5 to=21401001\n"),
            Repeat(PLACE, MEADOW, new(Spot.WAYS, 14, -12, ("radius", 3)), new(Spot.WAYS, -3, 8, ("radius", 3))));
    }

    [Fact]
    public void ARowKeepsItsColumns()
    {
        const string TABLE =
            "// pads\nmeta_id  zone_meta_id  x     z      radius  angle  active_in\n80800    21808001      -14   -31    3.8     0      80802\n80811    "
            + "21808001      -6    -29.6  1.7     270    80803\n";
        // New values are padded to the old width: "-6" and four spaces become "10.5" and two.
        Assert.Equal(
            TABLE.Replace("-6    -29.6  1.7     270    80803", "10.5  3      1.7     90     80803"),
            ChangeRow(TABLE, 80811, new(Spot.WAYS, -6, -29.6, ("turn", 270), ("radius", 1)), new(Spot.WAYS, 10.5, 3, ("turn", 90), ("radius", 1)), 4));
        Assert.Null(ChangeRow(TABLE, 1, s_boars, s_boars, 0));
    }

    /// <summary>
    /// A table row measures a trigger's outer radius from the centre, the editor's object from the inner radius. Units without a position of their own are
    /// placed in the centre.
    /// </summary>
    [Fact]
    public void ObjectsAndRowsSayTheSame()
    {
        MapToolTriggerMetaParam trigger = new Node("trigger").Add<MapToolTriggerMetaParam>();
        Assert.True(trigger.LoadMeta(new trigger_data { Radius = 4, Out_radius = 3, X = 3.14159, Angle = 90 }));
        trigger_data row = new();
        Assert.True(trigger.SaveMeta(row));
        // The outer radius 3 is less than the inner 4. The difference of -1 counts as 0, so 4 + 0
        // is saved.
        Assert.Equal((4, 4, 3.14, 90), (row.Radius, row.Out_radius, row.X, row.Angle));
        Assert.False(trigger.SaveMeta(new spawner_data()));

        MapToolSpawnerMetaParam units = new Node("units").Add<MapToolSpawnerMetaParam>();
        for (int i = 0; i < 3; i++) units.CreateModel(new Node("figure"));
        units.LoadMeta(new spawner_data { Meta_id = 7, Unit_count = 3, X = 5, Radius = 2.7, Spawn_positions = [new() { X = 1, _angle = 45 }] });
        Assert.Equal([1, 5, 5], units.m_spawnModel.Select(static figure => figure.Position.X));
        // The radius 2.7 loses its fraction and isn't rounded to 3.
        Assert.Equal(("Spawner(7)", 2f), (units.Node.Name, units.m_radius));
        units.m_spawnModel[2].Destroy(now: true);
        Step();
        Assert.Equal(2, units.m_unitCount);
    }
}
