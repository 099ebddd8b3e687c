/*
 * Turns a place with its zones, waypoints and light into JSON text, a separate document for each
 * public method. Each of them builds an anonymous object and passes it to Write; nothing is kept
 * between calls, so their order is free. Numbers and Color prepare vectors, and Guides supplies
 * the spawn and exit entries of the attributes.
 */
using System.Text.Json;

namespace Ardo.Builder.World;

/// <summary>Writes what the game has to know of a map besides its scene: records with their fields by name.</summary>
public static class MapData
{
    /// <summary>The ground's pieces and where each lies in the light map.</summary>
    public static string Objects(Place place) => Write(new
    {
        m_GroundInfos = Enumerable.Range(1, place.Pieces * place.Pieces).Select(chunk => new
        {
            chunk,
            groundElements = new[] { new { name = GroundModel.PieceName(chunk), lightmapIndex = 0, lightmapScaleOffset = new[] { 1f / place.Land.Size, 1f / place.Land.Size, .5f, .5f } } },
            combinedElement = Array.Empty<int>(),
        }),
        m_MapDatas = Array.Empty<int>(),
        m_UnitFadeDistance = 20,
    });

    /// <summary>
    /// The zones share one environment name, and their guides are flattened into a single list in
    /// zone order, without a zone id.
    /// </summary>
    public static string Attributes(Place place, IReadOnlyList<Zone> zones, IEnumerable<Waypoint> waypoints, UnitBook units) => Write(new
    {
        m_listEnvironment = zones.Select(z => new { ZoneMetaId = z.Id, MapEnvironmentName = "environment" }),
        m_listWapoint = waypoints.Select(w => new { w.Id, Index = 0, LinkWaypoints = w.Links, Pos = Numbers(w.Position), SerchDist = 8 }),
        m_listGuide = zones.SelectMany(z => Guides(z, units)),
        m_strMinimapPath = place.Name,
        m_envSoundDataAssetName = "sound",
    });

    /// <summary>
    /// vGuide holds four numbers, the rounded position and then the radius, which is 1 for a spawn
    /// line without one. The exit line passes no such default.
    /// </summary>
    static IEnumerable<object> Guides(Zone zone, UnitBook units) =>
    [
        .. zone.Lines("spawn").Select(l => new { eGuideType = "Unit", MetaId = units.IdOf(l), vGuide = (float[])[.. Numbers(zone.Reached(l, 2)), l.Number("radius", 1)] }),
        .. zone.Lines("exit").Select(l => new { eGuideType = "Warp", MetaId = l.Id(l.Setting("to")), vGuide = (float[])[.. Numbers(zone.Reached(l, 1)), l.Number("radius")] }),
    ];

    /// <summary>One area with the hour's light, as wide as anybody gets.</summary>
    public static string Environment(Place place, Hour hour, string sky)
    {
        // Splits sunlight into an intensity and a colour whose strongest channel is 1: a sun of
        // (2, 1, .5) gives 2 and (1, .5, .25). One channel has to be above zero, as the colour is
        // divided by it.
        float strength = MathF.Max(hour.Sun.X, MathF.Max(hour.Sun.Y, hour.Sun.Z));
        // A float, so that the divisions by 100 below keep their fractions. World -50 becomes 0
        // and 50 becomes 1, so a size of 200 gives -1.5 to 2.5.
        float reach = place.Land.Size;
        return Write(new
        {
            m_listEnvironmentData = new[]
            {
                new
                {
                    EnviInfo = new
                    {
                        m_skyboxName = sky,
                        m_fogNear = hour.FogStart,
                        m_fogFar = hour.FogEnd,
                        m_fogColor = Color(hour.Fog),
                        m_ambientColor = Color(hour.SkyLight),
                        m_lightDirection = Numbers(-hour.SunDirection),
                        m_lightColor = Color(hour.Sun / strength),
                        m_lightIntensity = strength,
                        m_shadowCastDirection = Numbers(-hour.SunDirection),
                    },
                    BeginPosition = new[] { (50 - reach) / 100, (50 - reach) / 100 },
                    EndPosition = new[] { (50 + reach) / 100, (50 + reach) / 100 },
                },
            },
        });
    }

    /// <summary>One tune for the whole place, and what one hears at single spots: lines "sound NAME x z radius=METRES".</summary>
    public static string Sounds(Place place, string tune, IEnumerable<RecipeLine> spots) => Write(new
    {
        m_backgroundSoundBoundInfos = new[]
        {
            new { m_name = tune, m_size = new[] { place.Land.Size * 2, 1000, place.Land.Size * 2 }, m_backgroundAudioClipPath = $"bundle/sound/bgm/{tune}.ogg" },
        },
        m_envSoundBoundInfos = spots.Select(spot => new
        {
            m_name = spot.Word(1),
            m_position = Numbers(new(spot.Number(2), place.Land.Floor(spot.Number(2), spot.Number(3)) + 1, spot.Number(3))),
            m_envAudioSourceData = new { m_audioClip = $"bundle/sound/env/{spot.Word(1)}", m_loop = true, m_minDistance = 2, m_maxDistance = spot.Number("radius") },
        }),
    });

    /// <summary>
    /// Returns an array because the serialiser skips fields by default, and X, Y and Z of a Vector3
    /// are fields.
    /// </summary>
    static float[] Numbers(Vector3 v) => [MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3)];

    static float[] Color(Vector3 c) => [.. Numbers(c), 1];

    /// <summary>
    /// Property names become the JSON keys unchanged, so renaming one in the objects above renames
    /// it in the output.
    /// </summary>
    static string Write(object data) => JsonSerializer.Serialize(data);
}
