using System.Text.Json;
using Ardo.Builder.Rows;
using weather_meta;

namespace Ardo.Builder.World;

/// <summary>
/// Light, fog and sky of a zone's areas, from these lines of its place:
/// <code>
/// area x z x z hour=             a part of the place with a light of its own, between two corners
/// weather NAME hour= effect=     what all areas look like in a weather of the game's table
/// </code>
/// </summary>
public sealed class Surroundings(Place place, RecipeLine text, Func<RecipeLine, Hour> hours, Func<Hour, string> skies)
{
    public const string Table = "tables/weather.txt";

    sealed record Area(float X, float Z, float Right, float Far, RecipeLine Line);

    /// <summary>The lines that name an hour.</summary>
    public static IEnumerable<RecipeLine> Lines(RecipeLine text) => text.Below.Where(l => l.Word(0) is "area" or "weather").Prepend(text);

    public string Write(StepFiles files)
    {
        var numbers = TableFile.Read(files.Source(Table)).Rows.ToDictionary(row => ((weather_data)row.Record).Meta_name!, row => row.Id);
        RecipeLine[] weathers = [.. text.Below.Where(l => l.Word(0) == "weather")];
        int Number(RecipeLine weather) => numbers.TryGetValue(weather.Word(1), out int id) ? id : throw weather.Fault("the table knows no such weather");
        return JsonSerializer.Serialize(new
        {
            m_listEnvironmentData = Areas().SelectMany(area => weathers.Select(w => Entry(area, w, Number(w))).Prepend(Entry(area, area.Line, 0))),
        });
    }

    /// <summary>Areas side by side: the game looks for another one only where the present one ends.</summary>
    List<Area> Areas()
    {
        // as wide as anybody gets
        int reach = place.Land.Size;
        var all = new List<Area> { new(-reach, -reach, reach, reach, text) };
        foreach (var line in text.Below.Where(l => l.Word(0) == "area"))
        {
            var (a, b) = (new Vector2(line.Number(1), line.Number(2)), new Vector2(line.Number(3), line.Number(4)));
            var own = new Area(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), line);
            all = [.. all.SelectMany(area => Around(area, own)), own];
        }
        return all;
    }

    /// <summary>What an area keeps when another one is cut out of it.</summary>
    static IEnumerable<Area> Around(Area area, Area hole)
    {
        var (left, right) = (Math.Clamp(hole.X, area.X, area.Right), Math.Clamp(hole.Right, area.X, area.Right));
        var (near, far) = (Math.Clamp(hole.Z, area.Z, area.Far), Math.Clamp(hole.Far, area.Z, area.Far));
        Area[] rest = [area with { Far = near }, area with { Z = far }, area with { Z = near, Far = far, Right = left }, area with { Z = near, Far = far, X = right }];
        return rest.Where(a => a.Right > a.X && a.Far > a.Z);
    }

    object Entry(Area area, RecipeLine line, int weather)
    {
        var hour = hours(line);
        float strength = MathF.Max(hour.Sun.X, MathF.Max(hour.Sun.Y, hour.Sun.Z));
        return new
        {
            EnviInfo = new
            {
                m_skyboxName = skies(hour),
                m_weatherName = line.Has("effect") ? EffectsStep.Key($"place/{line.Setting("effect")}") : "",
                m_fogNear = hour.FogStart,
                m_fogFar = hour.FogEnd,
                m_fogColor = Color(hour.Fog),
                m_fogSunColor = Color(hour.FogSun),
                m_ambientColor = Color(hour.SkyLight),
                m_groundColor = Color(hour.GroundLight),
                m_lampIntensity = hour.Lamps,
                m_lightDirection = MapData.Numbers(-hour.SunDirection),
                m_lightColor = Color(hour.Sun / strength),
                m_lightIntensity = strength,
                m_shadowCastDirection = MapData.Numbers(-hour.SunDirection),
            },
            WeatherMetaId = weather,
            // in hundreds of metres, from the west eastwards and from the north southwards
            BeginPosition = new[] { (area.X + 50) / 100, (50 - area.Far) / 100 },
            EndPosition = new[] { (area.Right + 50) / 100, (50 - area.Z) / 100 },
        };
    }

    static float[] Color(Vector3 c) => [.. MapData.Numbers(c), 1];
}
