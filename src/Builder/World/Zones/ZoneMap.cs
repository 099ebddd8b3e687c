/*
 * Builds the walkable ground of one place, checks the points of its zones against it, then writes
 * mesh, map data and picture. All checks come before the first write, so a misplaced point stops
 * the work with an error on its line and leaves none of these files half updated.
 */
using Ardo.Builder.Look;
using Ardo.World;

namespace Ardo.Builder.World;

/// <summary>Makes the files that a place needs for players to walk in it: navigation mesh, map picture and waypoints.</summary>
public static class ZoneMap
{
    public static void Write(StepFiles files, Place place, ContentLine text, UnitIds units, string stamp)
    {
        var walkClearance = new WalkClearance(place);
        // These zones have no mesh, so WalkablePoint skips its check and just gives the start
        // point that the mesh is built from.
        var first = Zone.In(place, text)[0];
        var ground = new WalkMesh(place.Land, walkClearance, first.WalkablePoint(first.Start, 1));
        var zones = Zone.In(place, text, ground);
        foreach (var zone in zones)
        {
            // The results are dropped; the calls are made for the error they throw.
            foreach (var line in zone.Lines("start").Concat(zone.Lines("entry")).Concat(zone.Lines("exit")).Concat(zone.Lines("warp")))
                zone.WalkablePoint(line, 1);
            foreach (var line in zone.Lines("npc"))
                zone.CheckApproach(line, 2);
        }
        var waypoints = Waypoint.Of(place.Land, walkClearance, ground);
        files.Write($"bundle/navmesh/{place.Name}.bytes", ground.ToBytes());
        files.Write($"bundle/map/{place.Name}/{place.Name}.json", MapDataWriter.Objects(place));
        files.Write($"bundle/map/{place.Name}/attribute.json", MapJson.Write(MapDataWriter.Attributes(place, zones, waypoints, units)));
        files.Write($"bundle/map/{place.Name}/{MapDataWriter.SoundName}.json", MapDataWriter.Sounds(place, text));
        files.Write($"bundle/ui/texture/map/{place.Name}.png", stamp + CodeHash.Of(typeof(MapPicture), typeof(PngFile)),
            () => PngFile.Encode(MapPicture.Paint(place, text), MapPicture.Size, MapPicture.Size));
    }
}
