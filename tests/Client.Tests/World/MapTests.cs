/*
 * Checks the map's arithmetic without a game: places turned into picture points and back, and dots
 * laid along joined lines.
 */
using zone_meta;

namespace Ardo.World;

public class MapTests
{
    /// <summary>
    /// 400 metres each way on a 512 picture make 1.28 units a metre, counted from the middle at
    /// (100, -100). So X = 200 lies at 100 * 1.28 = 128.
    /// </summary>
    static readonly zone_data s_Zone = new() { BoundInfo = new() { Lt = new() { X = -100, Z = 100 }, Rb = new() { X = 300, Z = -300 } } };

    [Theory]
    [InlineData(-100, 100, -256, 256)]
    [InlineData(300, -300, 256, -256)]
    [InlineData(100, -100, 0, 0)]
    [InlineData(200, 0, 128, 128)]
    public void PlacesLieOnThePictureWhereTheyAre(float x, float z, float mapX, float mapY)
    {
        MapProjection map = MapProjection.Of(s_Zone, 512, 512)!.Value;
        Assert.Equal(new Vector2(mapX, mapY), map.ToMap(new(x, 7, z)));
        // Height is lost on the way: 7 goes in and 0 comes back.
        Assert.Equal(new Vector3(x, 0, z), map.ToWorld(new(mapX, mapY)));
    }

    [Fact]
    public void AZoneWithoutBoundsHasNoMap()
    {
        Assert.Null(MapProjection.Of(new() { Name = "nowhere", BoundInfo = new() { Lt = new(), Rb = new() } }, 512, 512));
        Assert.Null(MapProjection.Of(null, 512, 512));
    }

    [Fact]
    public void DotsKeepTheirDistanceAroundCorners()
    {
        List<(int, int)> dots = [];
        DottedLine line = new((x, y) => dots.Add((x, y)));
        line.DrawLine(new(3, 3), new(3, 3));
        Assert.Empty(dots);
        line.DrawLine(new(20, 0), new(0, 0));
        line.DrawLine(new(0, 0), new(0, 14));
        // Dots are 8 apart. The first line ends 4 after its last dot, so the second starts with a
        // dot at 4.
        Assert.Equal([(20, 0), (12, 0), (4, 0), (0, 4), (0, 12)], dots);
    }
}
