/*
 * Checks the choice of routes on a strip of ground with waypoints, some of which are bad on
 * purpose. The constructor packs and loads the mesh, hands the waypoints to a map and resets the
 * shared waypoint manager, in that order. The tests then ask the manager for paths, for the
 * nearest waypoint and for a place to stand before a target.
 */
namespace Ardo.World;

/// <summary>Routes along a long strip of ground, beside which lies an unreachable island.</summary>
public class WaypointTests : GameHost
{
    public WaypointTests()
        : base(patched: true)
    {
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/strip.bytes", SmallWorld.Surface(
            [-100, 0, -10, 100, 0, -10, 100, 0, 10, -100, 0, 10, -70, 0, 15, -50, 0, 15, -50, 0, 25], [0, 1, 2, 0, 2, 3, 4, 5, 6])));
        Assert.True(NavMeshManager.LoadNavMesh("strip"));
        MapAttributeHandler map = new Node("map").Add<MapAttributeHandler>();
        map.p_MapAttributeInfo = new();
        // Links to 99 lead to no point. Point 5 lies on the island, a second point 3 repeats an
        // id, and point 6 has another Index and no links.
        MapAttributeInfo.WaypointInfo[] points =
        [
            Point(1, -60, 0, 99, 2), Point(2, -20, 5, 1, 3, 99), Point(3, 20, -5, 2, 4), Point(4, 60, 0, 3), Point(5, -55, 18),
            Point(3, 0, 0), new() { Id = 6, Index = 1, Pos = new(-80, 0, 0) },
        ];
        Array.ForEach(points, map.p_MapAttributeInfo.AddWaypoint);
        // The manager is a singleton and is reset only when the new points are in place.
        WaypointManager.Instance.ResetWayInfo();
    }

    static WaypointManager Ways => WaypointManager.Instance;

    [Fact]
    public void FarWaysFollowTheWaypointsAndNearOnesTheGround()
    {
        // Waypoint 1 at x = -60 lies behind the start and is left out. The way leads over the
        // first point 3 at x = 20, so the repeated one at x = 0 hasn't replaced it.
        Assert.Equal([new(-20, 0, 5), new(20, 0, -5), new(60, 0, 0), new(90, 0, 0)], Ways.MakePath(new Vector3(-55, 0, 0), new(90, 0, 0))!);
        Assert.Equal([new(-60, 0, 4)], Ways.MakePath(new Vector3(-65, 0, 0), new(-60, 0, 4))!);
        // The goal is off the ground, which gives null instead of a path to somewhere near it.
        Assert.Null(Ways.MakePath(new Vector3(-65, 0, 0), new(0, 0, 50)));
    }

    [Fact]
    public void AWaypointBehindAWallIsNotTheNearest()
    {
        // Point 5 is only 9 m away and point 1 is 10.3 m, but no ground leads to the island.
        Assert.Equal(1, Ways.GetNearWayPointIndex(new(-55, 0, 9)));
        // Point 6 at x = -80 would be nearer but isn't chosen.
        Assert.Equal(new(-60, 0, 0), Ways.GetNearWayPoint(new(-90, 0, 0)));
    }

    [Theory]
    [InlineData(10, 4)]
    [InlineData(20, 0)]
    public void OneStandsBeforeWhatOneWantsToReach(float distance, float before)
    {
        // In the first case the thing is at 58, the distance to keep is 5 and the place is 54, so
        // one ends up 1 m closer than that limit. In the second, thing and waypoint 4 are both at
        // 60, and so is the place.
        Vector3 thing = new(60 - before / 2, 0, 0), place = Ways.GetDestPosition(thing with { X = thing.X - distance }, thing, before + 1);
        Assert.Equal(before > 0 ? thing.X - before : 60, place.X, 0.01);
    }

    static MapAttributeInfo.WaypointInfo Point(int id, float x, float z, params int[] links) =>
        new() { Id = id, Pos = new(x, 0, z), SerchDist = 8, LinkWaypoints = [.. links] };
}
