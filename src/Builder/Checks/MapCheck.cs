/*
 * Checks zone and warp point rows and the map files they lead to. Faults tests the rows first,
 * then lets MapFaults follow each zone with Chunks above zero to its object file and its attribute
 * file; the latter leads on to the navmesh, the environment file and the sound file. Those methods
 * yield plain strings, which Faults ties to the row, while KeyFaults compares file names alone and
 * builds its own errors. A missing file becomes a fault and ends only its own branch, but
 * unreadable JSON throws.
 */
using System.Text.Json.Nodes;
using Ardo.Builder.Rows;
using Ardo.Wire;
using Ardo.World;
using warppoint_meta;
using zone_meta;

namespace Ardo.Builder.Checks;

/// <summary>Reads the maps of all zones as the game does, and returns the errors in them.</summary>
public sealed class MapCheck(StepFiles files, ContentIndex contentIndex, IReadOnlyList<TableFile> tables)
{
    /// <summary>Components that every map object needs. Without WorldObjectFadeInOut an object is never removed again.</summary>
    static readonly string[] s_propComponents = ["WorldPropObject", "WorldObjectFadeInOut"];

    /// <summary>Gaps between areas up to this size are ignored. The unit is 100 m, so this is a centimetre.</summary>
    const float Seam = .0001f;

    public IEnumerable<ContentError> Faults()
    {
        Row[] rows = [.. tables.SelectMany(table => table.Rows)];
        IEnumerable<ContentError> ofRows = rows.SelectMany(row => RowFaults(row).Select(row.Error));
        IEnumerable<ContentError> ofMaps =
            from row in rows
            let zone = row.Record as zone_data
            where zone is { Chunks: > 0 }
            from fault in MapFaults(zone)
            select row.Error($"map {zone.Name}: {fault}");
        // Rows may share a map and so repeat its faults; of errors with equal messages only the
        // first is kept. The lazy queries above run here.
        return [.. ofRows, .. ofMaps.DistinctBy(fault => fault.Message), .. KeyFaults()];
    }

    IEnumerable<string> RowFaults(Row row)
    {
        // Other records, and rows without a key, give 0, which skips the text check.
        int text = (row.Record as zone_data)?.ZoneName_localkey ?? (row.Record as warppoint_data)?.WarpPoint_Name_localkey ?? 0;
        if (text != 0 && !contentIndex.Texts.Contains($"{text}")) yield return $"there is no text {text}";
        // Tested here because Gap finds no point to test between two equal edges, so AreaFaults
        // would stay silent about such a zone.
        if (row.Record is zone_data { BoundInfo: { Lt: { } lt, Rb: { } rb } } && (lt.X == rb.X || lt.Z == rb.Z))
            yield return "boundInfo spans no area: lt and rb must differ in x and in z";
    }

    /// <summary>
    /// Reports each file whose key begins with the key of another file. The game loads the first file whose key contains the requested one, so it could load
    /// the reported file instead of the other.
    /// </summary>
    IEnumerable<ContentError> KeyFaults() =>
        from all in new[] { files.In("bundle/map", ".json"), files.In("bundle/navmesh", ".bytes") }
        from file in all
        from other in all
        where other != file && Key(other).StartsWith(Key(file), StringComparison.OrdinalIgnoreCase)
        select new ContentError(other, 0,
            $"the game may load this file in place of {Path.GetFileName(file)}, because this name begins with that one: rename this file");

    /// <summary>
    /// Cuts off the root and the extension, so that files from different roots can be compared.
    /// Last throws if the file lies under none of the roots.
    /// </summary>
    string Key(string file) => Path.ChangeExtension(Path.GetRelativePath(files.Roots.Last(file.StartsWith), file), null);

    /// <summary>
    /// Returns the path in the first root that has the file, or null if none has it.
    /// </summary>
    string? Find(string path) => files.Roots.Select(root => Path.Combine(root, path)).FirstOrDefault(File.Exists);

    IEnumerable<string> MapFaults(zone_data zone)
    {
        // Hands the text of a file in the zone's folder to the check. If the file is missing, the
        // check doesn't run and the result is that single fault.
        IEnumerable<string> In(string name, Func<string, IEnumerable<string>> check) =>
            Find($"bundle/map/{zone.Name}/{name}.json") is { } file ? check(File.ReadAllText(file)) : [$"there is no file bundle/map/{zone.Name}/{name}.json"];

        // The environment file depends on the zone's id as well as on the map. An empty sound name
        // means that the map has no sound file, which is no fault.
        IEnumerable<string> Attributes(MapAttributeInfo map) =>
        [
            .. WayFaults(map, zone.Navmesh_name),
            .. In(map.GetEnvironmentName(zone.Meta_id), text => AreaFaults(MapJson.Read<MapEnvironmentInfo>(text)!, zone)),
            .. map.EnvSoundDataAssetName.Length > 0 ? In(map.EnvSoundDataAssetName, SoundFaults) : [],
        ];

        // The object file is named after the zone in lower case, whereas the folder keeps the case
        // of the table.
        return
        [
            .. In(zone.Name!.ToLowerInvariant(), ObjectFaults),
            .. In(zone.Map_attribute_name!, text => Attributes(MapJson.Read<MapAttributeInfo>(text)!)),
        ];
    }

    /// <summary>
    /// Needs the navmesh to judge waypoints, so without it the missing file is the only fault
    /// returned.
    /// </summary>
    IEnumerable<string> WayFaults(MapAttributeInfo map, string? navmesh)
    {
        if (Find($"bundle/navmesh/{navmesh}.bytes") is not { } file) return [$"there is no file bundle/navmesh/{navmesh}.bytes"];
        NavMesh ground = new();
        ground.Load(File.ReadAllBytes(file));
        HashSet<int> ids = [.. map.WayIter.Select(point => point.Id)];
        // Links to the waypoint itself or to an id that this map lacks don't count: waypoint 3
        // with the links 3 and 99 is reported if there is no waypoint 99.
        return
        [
            .. Twice(map.WayIter.Select(point => point.Id)).Select(id => $"two waypoints have the id {id}"),
            .. from point in map.WayIter
               where ground.HeightAt(point.Pos.X, point.Pos.Z, point.Pos.Y) is null
               select $"waypoint {point.Id} isn't on walkable ground: move it",
            .. from point in map.WayIter
               where !point.LinkWaypoints.Exists(link => link != point.Id && ids.Contains(link))
               select $"waypoint {point.Id} is linked to no other waypoint",
        ];
    }

    IEnumerable<string> ObjectFaults(string text)
    {
        JsonNode map = JsonNode.Parse(text)!;
        JsonNode[] objects = [.. Items(map["m_MapDatas"])];
        foreach (int id in Twice(objects.Select(data => (int)data["id"]!))) yield return $"two objects have the id {id}";
        // Many objects share a template, so each pair of name and layer is tested once. The layer
        // belongs to the pair because it decides which components are required.
        foreach ((string name, string? layer) in objects.Select(data => ((string)data["name"]!, (string?)data["sceneLayer"])).Distinct())
        {
            // A name without an entry in m_Objets gives the path ".ui", which normally isn't
            // found, so it is reported like a missing template file.
            if (Find($"{map["m_Objets"]?[name]}.ui") is not { } file)
            {
                yield return $"there is no template for {name}";
                continue;
            }
            string template = File.ReadAllText(file);
            // The camera finds objects that block its view by their colliders.
            foreach (string component in layer?.Contains("ViewBlock") == true ? [.. s_propComponents, "Collider"] : s_propComponents)
                if (!template.Contains(component)) yield return $"the template of {name} lacks a {component}";
        }
    }

    IEnumerable<string> SoundFaults(string text)
    {
        JsonNode map = JsonNode.Parse(text)!;
        // Background clips are named with an extension, which is cut off before the look-up; the
        // other clips are looked up as written. Absent names stay null and are dropped by Missing.
        return Missing(
        [
            .. Items(map["m_backgroundSoundBoundInfos"])
                .Select(box => Path.ChangeExtension((string?)box["m_backgroundAudioClipPath"], null)),
            .. Items(map["m_envSoundBoundInfos"]).Select(spot => (string?)spot["m_envAudioSourceData"]?["m_audioClip"]),
        ]);
    }

    IEnumerable<string> AreaFaults(MapEnvironmentInfo map, zone_data zone)
    {
        EnvironmentInfo[] looks = [.. map.GetEnviIter().Select(area => area.EnviInfo).OfType<EnvironmentInfo>()];
        string[] keys = [.. looks.SelectMany(look => new[] { look.SkyboxName, look.WeatherName, look.LensFlare, look.LutColorize })];
        foreach (string fault in Missing(keys)) yield return fault;
        if (zone.BoundInfo is not { Lt: { } lt, Rb: { } rb }) yield break;
        // Converts metres to the units of the areas, 100 m each, with z reversed: x=-50, z=50
        // becomes (0, 0), and x=150, z=-150 becomes (2, 2). The message below converts back.
        Vector2 begin = new Vector2((float)lt.X + 50, 50 - (float)lt.Z) / 100;
        Vector2 end = new Vector2((float)rb.X + 50, 50 - (float)rb.Z) / 100;
        // Only areas with WeatherMetaId 0 and an EnviInfo count as cover.
        if (Gap([.. map.GetEnviIter().Where(area => area is { WeatherMetaId: 0, EnviInfo: not null })], begin, end) is { } gap)
            yield return FormattableString.Invariant($"no environment area covers x={gap.X * 100 - 50:0.#} z={50 - gap.Y * 100:0.#}: widen one or add one");
    }

    /// <summary>
    /// Returns a point of the zone that no area covers, or null. A gap can only begin at the zone's edge or at the end of an area, so only those points are
    /// tested.
    /// </summary>
    static Vector2? Gap(MapEnvironmentInfo.Data[] areas, Vector2 begin, Vector2 end)
    {
        // Each candidate lies one Seam past an edge. With a zone from 0 to 2 and an area from 0 to
        // 1, these are 0.0001 and 1.0001. An area that begins at 1.00005 covers the latter, so
        // that tiny gap is ignored.
        IEnumerable<float> Starts(int axis) =>
            areas.Select(area => area.EndPosition[axis]).Append(begin[axis])
                .Select(at => at + Seam).Where(at => at > begin[axis] && at < end[axis]);

        // Pairs each x with each y, because the corner of a gap can take them from different
        // areas. The cast to Vector2? makes the default null; without it, "no gap" would look like
        // the point (0, 0).
        return (from x in Starts(0)
                from y in Starts(1)
                let place = new Vector2(x, y)
                where !areas.Any(area => Vector2.GreaterThanOrEqualAll(place, area.BeginPosition)
                    && Vector2.LessThanAll(place, area.EndPosition))
                select (Vector2?)place).FirstOrDefault();
    }

    IEnumerable<string> Missing(IEnumerable<string?> keys) =>
        keys.Where(key => key is { Length: > 0 } && !contentIndex.HasFile(key)).Select(key => $"there is no file {key}");

    /// <summary>
    /// A missing list counts as empty and null entries are dropped, but a node that isn't an array
    /// throws.
    /// </summary>
    static IEnumerable<JsonNode> Items(JsonNode? list) => list?.AsArray().OfType<JsonNode>() ?? [];

    /// <summary>
    /// Returns a repeated id once, however often it occurs.
    /// </summary>
    static IEnumerable<int> Twice(IEnumerable<int> ids) =>
        ids.CountBy(id => id).Where(count => count.Value > 1).Select(count => count.Key);
}
