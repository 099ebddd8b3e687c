using System.Text.Json;
using Ardo.World;
using eGUIDE_TYPE = Ardo.World.MapAttributeInfo.eGUIDE_TYPE;

namespace Ardo.Builder.World;

/// <summary>Writes the JSON files of a map: objects, attributes and sounds.</summary>
public static class MapDataWriter
{
    public const string SoundName = "sound";

    /// <summary>Name of the environment file for dungeon steps with a time of day of their own, which a line "dark ZONE hour=" sets.</summary>
    public const string DarkName = "dark";

    /// <summary>Heights in metres from which objects count as tall or of medium height. Taller objects are visible from further away.</summary>
    const float Tall = 2.6f, Middling = 1;

    /// <summary>Distance in metres within which a destination belongs to a waypoint.</summary>
    const float WaypointReach = 8;

    /// <summary>Returns the data of the ground's pieces, with their positions in the light map, and of all objects.</summary>
    public static string Objects(Place place)
    {
        var splitter = new BatchingSplitter(new TerminalLog());
        var props = BatchingProp.Of(place.Props);
        props.ForEach(splitter.Add);
        splitter.Build();
        return Write(new
        {
            m_GroundInfos = Enumerable.Range(1, place.Pieces * place.Pieces)
                .Select(chunk => new { chunk, groundElements = new[] { Ground(place, chunk) } }),
            m_MapDatas = place.Props.Select((placedProp, i) => Object(place, placedProp, i + 1, props[i].BatchingVolumeIndex)),
            m_Objets = place.Props.Select(s => s.Thing.Name).Distinct().ToDictionary(name => name, PropsStep.PropKey),
            m_GenerateID = place.Props.Count,
        });
    }

    static object Ground(Place place, int chunk) => new
    {
        name = GroundModel.PieceName(chunk),
        sceneName = place.Name,
        matName = "ground",
        lightmapIndex = 0,
        lightmapScaleOffset = new[] { 1f / place.Land.Size, 1f / place.Land.Size, .5f, .5f },
    };

    static object Object(Place place, PlacedProp placedProp, int id, int batchingVolumeIndex) => new
    {
        name = placedProp.Thing.Name,
        id,
        chunk = ChunkOf(place, placedProp.Position),
        position = Numbers(placedProp.Position),
        scale = Numbers(new(placedProp.Scale)),
        rotation = Turn(placedProp.Yaw),
        layerLevel = placedProp.Thing.Height * placedProp.Scale is var height && height >= Tall ? 4 : height >= Middling ? 3 : 1,
        sceneLayer = placedProp.Thing switch
        {
            { SeeThrough: true } => "Background_ViewBlock_AlphaBlend",
            { HidesView: true } => "Background_ViewBlock_Passless",
            _ => "Background_Static",
        },
        batchingVolumeIndex,
    };

    /// <summary>Returns the number of the ground's piece at a position. Positions outside of the ground belong to the nearest piece.</summary>
    static int ChunkOf(Place place, Vector3 p)
    {
        int Cell(float x) => Math.Clamp((int)((x / place.Land.Size + .5f) * place.Pieces), 0, place.Pieces - 1);
        return Cell(p.Z) * place.Pieces + Cell(p.X) + 1;
    }

    static float[] Turn(float yaw) => [0, MathF.Sin(yaw * Degree / 2), 0, MathF.Cos(yaw * Degree / 2)];

    public static MapAttributeInfo Attributes(Place place, IReadOnlyList<Zone> zones, IEnumerable<Waypoint> waypoints, UnitIds units)
    {
        var map = new MapAttributeInfo();
        map.SetMinimapPath(place.Name);
        map.SetEnvDataAssetName(SoundName);
        foreach (var point in waypoints)
            map.AddWaypoint(new() { Id = point.Id, Index = point.Index, LinkWaypoints = point.Links, Pos = point.Position, SerchDist = WaypointReach });
        foreach (var zone in zones)
        {
            map.AddEnvironmentInfo(new()
            {
                ZoneMetaId = zone.Id, MapEnvironmentName = zone.Lines("dark").Any(l => l.Id(l.Word(1)) == zone.Id) ? DarkName : "environment",
            });
            foreach (var line in zone.Lines("spawn"))
                Guide(eGUIDE_TYPE.Unit, units.IdOf(line), zone.SpawnPoint(line), line.Number("radius", 1));
            foreach (var line in zone.Lines("exit"))
                Guide(eGUIDE_TYPE.Warp, line.Id(line.Setting("to")), zone.WalkablePoint(line, 1), line.Number("radius"));
        }
        return map;

        void Guide(eGUIDE_TYPE type, int id, Vector3 at, float radius) =>
            map.AddGuide(new() { eGuideType = type, MetaId = id, vGuide = new(at, radius) });
    }

    /// <summary>
    /// Returns the music and sounds of a place. The setting "tune" is the music of the whole place. "music NAME x z x z" is the music within a rectangle, given
    /// by two corners, and "sound NAME x z radius=METRES" a sound at a position.
    /// </summary>
    public static string Sounds(Place place, ContentLine text) => Write(new
    {
        m_backgroundSoundBoundInfos = text.Children.Where(l => l.Word(0) == "music")
            .Select(l => Music(l.Word(1), new(l.Number(2), l.Number(3)), new(l.Number(4), l.Number(5)), 0))
            .Append(Music(text.Setting("tune"), new(-place.Land.Size), new(place.Land.Size), 1)),
        m_envSoundBoundInfos = text.Children.Where(l => l.Word(0) == "sound").Select(spot => new
        {
            m_name = spot.Word(1),
            m_position = Numbers(new(spot.Number(2), place.Land.Floor(spot.Number(2), spot.Number(3)) + 1, spot.Number(3))),
            m_envAudioSourceData = new
            {
                m_audioClip = $"bundle/sound/env/{spot.Word(1)}",
                m_playOnAwake = false,
                m_loop = true,
                m_spatialBlend = 1,
                m_dopplerLevel = 0, // The camera can turn fast, which would make brooks and fires change their pitch.
                m_minDistance = 2,
                m_maxDistance = spot.Number("radius"),
            },
        }),
    });

    static object Music(string tune, Vector2 a, Vector2 b, int priority) => new
    {
        m_name = tune,
        m_position = new[] { (a.X + b.X) / 2, 0, (a.Y + b.Y) / 2 },
        m_size = new[] { MathF.Abs(b.X - a.X), 1000, MathF.Abs(b.Y - a.Y) },
        m_priority = priority,
        m_backgroundAudioClipPath = $"bundle/sound/bgm/{tune}.ogg",
    };

    static float[] Numbers(Vector3 v) => [MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3)];

    static string Write(object data) => JsonSerializer.Serialize(data);
}
