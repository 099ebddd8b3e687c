/*
 * Writes small places as text into a temporary folder, builds them and checks the walk mesh,
 * waypoints, table rows, environments and light map that come out. Read does the shared work: it
 * parses the place, makes its things from a second file, then builds the clearance and from that
 * the mesh. Tests pass extra lines to go below the default land, or replace the land altogether.
 * Each case has its own folder, which Dispose deletes with all that was written there.
 */
using System.Numerics;
using System.Text.Json;
using Ardo.Builder.Rows;
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

/// <summary>A zone with a river, a bridge across it, and a wall on one bank.</summary>
public sealed class ZoneTests : IDisposable
{
    /// <summary>
    /// The text keeps two blanks before each child of the place. Lines handed to Read as zone are
    /// appended below it, so they need the same indent to become children of the place too.
    /// </summary>
    const string Land = """
        place banks size=48 hour=day sun=0
          river line=-40,0,40,0 wide=5 deep=1.5
          bridge 0 0 long=16 high=.9
          put wall 0 -16
        """;

    readonly string folder = Directory.CreateTempSubdirectory("zone").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    (Place Place, ContentLine Text, WalkMesh Ground, WalkClearance Footing) Read(string zone = "", string land = Land)
    {
        // The land and the extra lines form one file whose first top-level line is the place.
        // Single requires that each thing name occurs exactly once in wall.txt, so a put line with
        // an unknown name throws.
        string file = Path.Combine(folder, "banks.txt");
        File.WriteAllText(file, land + "\n" + zone);
        string thing = Path.Combine(folder, "wall.txt");
        File.WriteAllText(thing, "thing wall wall seed=6 long=7 high=2.6\nthing lamp_post lamppost\nthing fir fir high=8");
        var text = ContentLine.Read(file)[0];
        var place = new Place(text, (name, _) => new PropBuilder().Make(ContentLine.Read(thing).Single(line => line.Word(1) == name)));
        var walkClearance = new WalkClearance(place);
        return (place, text, new(place.Land, walkClearance, new(0, 0, -11)), walkClearance);
    }

    [Fact]
    public void One_walks_over_the_bridge_but_not_through_water_and_walls()
    {
        var (place, _, ground, walkClearance) = Read();
        // The river runs along z=0, so (10, 0) is in the water, away from the bridge at x=0. The
        // wall stands at (0, -16).
        Assert.Null(ground.HeightAt(10, 0));
        Assert.Null(ground.HeightAt(0, -16));
        Assert.Null(ground.HeightAt(2.4f, 0)); // on the parapet of the bridge
        Assert.NotNull(ground.HeightAt(0, 12)); // beyond the bridge
        Assert.Equal(place.Land.Floor(0, 0), ground.HeightAt(0, 0)!.Value, .08f);

        var waypoints = Waypoint.Of(place.Land, walkClearance, ground);
        // Links must go both ways: if waypoint 3 links to 5, then 5 must link to 3. Single also
        // fails when a link leads to no waypoint or when two share an Id.
        Assert.All(waypoints, w => Assert.All(w.Links, link => Assert.Contains(w.Id, waypoints.Single(o => o.Id == link).Links)));
    }

    [Fact]
    public void Nobody_stands_in_the_side_walls_of_a_bridge_over_dry_ground()
    {
        // With the water at -9 and a bed only 1.9 deep the river is a dry ditch, so its bed can be
        // walked on, unlike in the default land.
        var ground = Read(land: """
            place ditch size=48 hour=day sun=0 water=-9
              river line=-40,0,40,0 wide=7 deep=1.9
              bridge 0 0 long=16 high=.95
            """).Ground;
        Assert.NotNull(ground.HeightAt(4, 0)); // beside the bridge
        for (float z = 4; z < 8; z += .25f) // nearer to the middle, characters can walk below the bridge
            Assert.All([(-2.7f, -z), (-2.7f, z), (2.7f, -z), (2.7f, z)], p => Assert.Null(ground.HeightAt(p.Item1, p.Item2)));
    }

    [Theory]
    [InlineData("5 .125", 5, .125f)]
    [InlineData("5.125 .125", 5.125f, .125f)]
    [InlineData("5.129 .052", 5.129f, .052f)]
    public void Nobody_walks_through_a_lamp_post_wherever_it_stands(string at, float x, float z)
    {
        // The position is given as text for the recipe and again as numbers for the check, and
        // both must agree. The post has to block its exact spot, whatever the fraction of a metre,
        // while 1 m beside it stays free.
        var ground = Read(land: $"place square size=48 hour=day sun=0\n  put lamp_post {at}").Ground;
        Assert.Null(ground.HeightAt(x, z));
        Assert.NotNull(ground.HeightAt(x + 1, z));
    }

    [Fact]
    public void Only_the_trunk_of_a_fir_is_in_the_way()
    {
        var ground = Read(land: "place square size=48 hour=day sun=0\n  put fir 5 5").Ground;
        Assert.Null(ground.HeightAt(5, 5));
        // Checks three rings around the trunk, at 1.3, 1.6 and 1.9 m, in steps of .1 radian: 63
        // angles, 189 points.
        for (float angle = 0; angle < MathF.Tau; angle += .1f)
            Assert.All([1.3f, 1.6f, 1.9f], far => Assert.NotNull(ground.HeightAt(5 + far * MathF.Sin(angle), 5 + far * MathF.Cos(angle))));
    }

    [Fact]
    public void Triangles_that_touch_share_their_corners()
    {
        byte[] bytes = Read().Ground.ToBytes();
        // The bytes are a 12-byte header with the counts at 4 and 8, then three floats per point,
        // then three corner indexes per triangle. Point skips the middle float, the height, so all
        // that follows is measured on the ground plan.
        int points = BitConverter.ToInt32(bytes, 4), triangles = BitConverter.ToInt32(bytes, 8);
        Assert.Equal(12 + 12 * points + 12 * triangles, bytes.Length);
        Vector2 Point(int i) => new(BitConverter.ToSingle(bytes, 12 + 12 * i), BitConverter.ToSingle(bytes, 20 + 12 * i));
        int Corner(int i) => BitConverter.ToInt32(bytes, 12 + 12 * points + 4 * i);
        var open = new HashSet<(int, int)>();
        for (int t = 0; t < triangles; t++)
        {
            for (int k = 0; k < 3; k++)
            {
                var side = (Corner(t * 3 + k), Corner(t * 3 + (k + 1) % 3));
                // Neighbours with the same winding run along a shared side in opposite directions,
                // so the second one removes what the first added. Triangles (0,1,2) and (2,1,3)
                // cancel 1-2 and leave 0-1, 2-0, 1-3 and 3-2 open.
                if (!open.Remove((side.Item2, side.Item1)))
                    open.Add(side);
            }
        }
        // no vertex may lie on an open edge, since a path would end there
        foreach (var (a, b) in open)
        {
            var (from, to) = (Point(a), Point(b));
            for (int i = 0; i < points; i++)
            {
                // The position along the side is 0 at from and 1 at to. The limits leave out the
                // side's own ends. On a side from (0,0) to (4,0), a point at (2,0) gives .5 at
                // distance 0 and fails.
                float along = Vector2.Dot(Point(i) - from, to - from) / (to - from).LengthSquared();
                Assert.False(along is > .01f and < .99f && Vector2.Distance(Point(i), Vector2.Lerp(from, to, along)) < .001f);
            }
        }
    }

    [Fact]
    public void A_zone_becomes_rows_and_its_ways_lead_somewhere()
    {
        var (place, text, ground, _) = Read("""
              zone 21401001 Town zoneName="Near bank"
                start 0 -11 turn=90
                spawn keeper 3 -11 respawn=1800 icon=boss_map_icon
                entry 3 -11 from=21102001
                exit 5 -11 radius=2 to=21102001
              zone 21102001 Field
                start 0 12
                entry 3 12 from=21401001
                exit 5 12 radius=2 to=21401001
            """);
        // Content is read from the project, but the tables are written below the temporary folder,
        // where they are read back.
        var files = new StepFiles(ProjectFolder.Find("content"), folder);
        var units = new UnitIds(files);
        new ZoneRows(Zone.In(place, text, ground), units, new(files)).Write(files);

        var zones = TableFile.Read(Path.Combine(folder, "tables/places@zone.txt"));
        var town = (zone_meta.zone_data)zones.Rows.Single(r => r.Id == 21401001).Record;
        Assert.Equal((0, -11, 90), (town.StartPosition!.X, town.StartPosition.Z, town.StartPosition._angle));
        Assert.Equal("Near bank", zones.Texts.Single().Text);
        var ways = TableFile.Read(Path.Combine(folder, "tables/places@activate.txt")).Rows.Select(r => ((activate_meta.activate_data)r.Record).Data!.Single());
        // Each exit turns into a warp that lands at the matching entry of the other zone: the way
        // to 21102001 ends at z=12, the way back at z=-11. Sorting keeps the order of rows out of
        // the check.
        Assert.Equal([(21102001, 12.0), (21401001, -11.0)], ways.Select(w => (w.Meta_id, w.Warp_z)).OrderBy(w => w.Meta_id));
        // The map tells players when a boss comes back.
        var boss = (spawner_meta.spawner_data)TableFile.Read(Path.Combine(folder, "tables/places@spawner.txt")).Rows.Single().Record;
        Assert.Equal((1800, 1800), (boss.Min_respawn, boss.Max_respawn));
    }

    [Fact]
    public void Areas_cover_the_place_side_by_side()
    {
        var (place, text, _, _) = Read("""
              area -10 -10 10 10 hour=night
              area 5 5 40 40 hour=night
              weather rain hour=night
            """);
        var night = new TimeOfDay(ContentLine.Read(Path.Combine(ProjectFolder.Find("content"), "world/hours.txt")).Single(l => l.Word(1) == "night"), 0);
        using var written = JsonDocument.Parse(new ZoneEnvironments(place, text, _ => night, _ =>
            "").Write(new StepFiles(ProjectFolder.Find("content"), folder)));
        var areas = written.RootElement.GetProperty("m_listEnvironmentData").EnumerateArray().ToArray();
        for (float x = -23; x < 24; x += 4.7f)
        {
            for (float z = -23; z < 24; z += 4.7f)
            {
                bool Holds(JsonElement area)
                {
                    // Corners are stored in hundreds of metres, shifted by 50 and with z reversed:
                    // .26 means x=-24 but z=24. The comparisons are half open, so a point on a
                    // shared border belongs to one area only.
                    float Side(string corner, int i) => area.GetProperty(corner)[i].GetSingle() * 100;
                    return x >= Side("BeginPosition", 0) - 50 && x < Side("EndPosition", 0) - 50 && z >= 50 - Side("EndPosition", 1)
                        && z < 50 - Side("BeginPosition", 1);
                }
                // Each point lies in exactly one area for each of the two weathers. That holds
                // even at (5.2, 5.2), where the two declared areas overlap, and in the parts of
                // the place that neither covers.
                Assert.Equal([0, 2], areas.Where(Holds).Select(area => area.GetProperty("WeatherMetaId").GetInt32()));
            }
        }
    }

    [Fact]
    public void A_low_sun_throws_shadows_of_its_own()
    {
        var (pixels, size) = LightMap.Bake(Read().Place, ShapeMath.Direction(180, 42), ShapeMath.Direction(180, 17));
        (bool High, bool Low) LitBehindWall(float metres)
        {
            // The map has 8 pixels per metre and 4 bytes per pixel, and its rows start at z=24.
            // The first byte holds the light of the high sun, the third that of the low one.
            int at = ((int)((24 + 16 - metres) * 8) * size + size / 2) * 4;
            return (pixels[at] > 127, pixels[at + 2] > 127);
        }
        // A wall 2.6 m high throws a shadow of about 2.9 m at 42 degrees and 8.5 m at 17. So 2 m
        // in front both suns shine, 1 m behind neither does, and 4 m behind only the high one.
        Assert.Equal([(true, true), (false, false), (true, false)], new[] { -2, 1, 4 }.Select(metres => LitBehindWall(metres)));
    }

    [Fact]
    public void Nobody_starts_in_the_river()
    {
        var (place, text, ground, _) = Read("  zone 1 Field\n    start 10 0");
        // The zone is the last child because Read appends it after the land. Building it does not
        // throw; the error comes when a walkable point is asked for.
        var zone = new Zone(1, text.Children[^1], place, ground);
        var error = Assert.Throws<ContentError>(() => zone.WalkablePoint(zone.Start, 1));
        Assert.Contains("x=10 z=0", error.Message);
    }
}
