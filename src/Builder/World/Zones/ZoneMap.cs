using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>Makes what a place needs besides its looks when players walk in it: walkable ground, map picture, waypoints.</summary>
public static class ZoneMap
{
    public static List<Zone> Write(StepFiles files, Place place, RecipeLine text, UnitBook units)
    {
        var footing = new Footing(place);
        RecipeLine[] lines = [.. text.Below.Where(l => l.Word(0) == "zone")];
        var start = lines[0].Below.First(l => l.Word(0) == "start");
        var ground = new WalkMesh(place.Land, footing, new(start.Number(1), place.Land.Floor(start.Number(1), start.Number(2)), start.Number(2)));
        List<Zone> zones = [.. lines.Select(l => new Zone(l, place, ground))];
        files.Write($"bundle/navmesh/{place.Name}.bytes", ground.ToBytes());
        files.Write($"bundle/map/{place.Name}/{place.Name}.json", MapData.Objects(place));
        files.Write($"bundle/map/{place.Name}/attribute.json", MapData.Attributes(place, zones, Waypoint.Spread(place.Land, footing, ground), units));
        files.Write($"bundle/ui/texture/map/{place.Name}.png", PngFile.Encode(MapPicture.Paint(place), MapPicture.Size, MapPicture.Size));
        return zones;
    }
}
