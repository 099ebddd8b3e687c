using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>Makes what a place needs besides its looks when players walk in it: walkable ground, map picture, waypoints.</summary>
public static class ZoneMap
{
    public static void Write(StepFiles files, Place place, RecipeLine text, UnitBook units)
    {
        var footing = new Footing(place);
        var first = Zone.In(place, text)[0];
        var ground = new WalkMesh(place.Land, footing, first.Reached(first.Start, 1));
        var zones = Zone.In(place, text, ground);
        foreach (var (zone, line) in zones.SelectMany(z => z.Lines("start").Concat(z.Lines("entry")).Concat(z.Lines("warp")).Select(l => (z, l))))
            zone.Reached(line, 1);
        files.Write($"bundle/navmesh/{place.Name}.bytes", ground.ToBytes());
        files.Write($"bundle/map/{place.Name}/{place.Name}.json", MapData.Objects(place));
        files.Write($"bundle/map/{place.Name}/attribute.json", MapData.Attributes(place, zones, Waypoint.Spread(place.Land, footing, ground), units));
        files.Write($"bundle/map/{place.Name}/sound.json", MapData.Sounds(place, text));
        files.Write($"bundle/ui/texture/map/{place.Name}.png", PngFile.Encode(MapPicture.Paint(place), MapPicture.Size, MapPicture.Size));
    }
}
