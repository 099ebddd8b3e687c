/*
 * Builds the environment file of a place: Write cuts the ground into areas that don't overlap,
 * then adds one entry per area for its own hour and one for each weather line. Entry asks the two
 * delegates for the hour and its sky and fills in fog, light and picture. The hours delegate is
 * called repeatedly for the same line, so it has to return equal values each time, or the
 * comparison of suns in SetLight breaks.
 */
using Ardo.Builder.Rows;
using Ardo.World;
using weather_meta;

namespace Ardo.Builder.World;

/// <summary>Light, fog and sky of a zone's areas, from the lines "area" and "weather" of its place.</summary>
public sealed class Surroundings(Place place, RecipeLine text, Func<RecipeLine, Hour> hours, Func<Hour, string> skies)
{
    public const string Table = "tables/weather.txt";

    const string Flare = "bundle/skybox/all/flare_sun";

    /// <summary>
    /// X and Z are the lower edges, Right and Far the upper ones, in world coordinates. Pieces left
    /// after a cut keep the Line of the area they came from.
    /// </summary>
    sealed record Area(float X, float Z, float Right, float Far, RecipeLine Line);

    /// <summary>The lines that name an hour.</summary>
    public static IEnumerable<RecipeLine> Lines(RecipeLine text) => text.Below.Where(l => l.Word(0) is "area" or "weather").Prepend(text);

    /// <summary>Towards the lowest sun of a place's hours, unless that is the sun of its own hour, the first.</summary>
    public static Vector3? LowSun(Hour[] all) =>
        all.MinBy(hour => hour.SunDirection.Y)!.SunDirection is var lowest && lowest != all[0].SunDirection ? lowest : null;

    public string Write(StepFiles files)
    {
        // Maps weather names to row ids. A duplicate or null name in the table throws here, even
        // if no line uses it.
        var numbers = TableFile.Read(files.Source(Table)).Rows.ToDictionary(row => ((weather_data)row.Record).Meta_name!, row => row.Id);
        RecipeLine[] weathers = [.. text.Below.Where(l => l.Word(0) == "weather")];
        int Number(RecipeLine weather) =>
            numbers.TryGetValue(weather.Word(1), out int id) ? id : throw weather.Fault("the table knows no such weather");
        var map = new MapEnvironmentInfo { EnvironmentSoundInfo = MapData.SoundName };
        foreach (var area in Areas())
        {
            // Id 0 marks the area's own hour. The weather entries below cover the same rectangle
            // but take hour and effect from their own line.
            map.AddData(Entry(area, area.Line, 0));
            foreach (var weather in weathers)
                map.AddData(Entry(area, weather, Number(weather)));
        }
        return MapJson.Write(map);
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
            // Later lines win: the new rectangle is cut out of all earlier ones, and one that it
            // covers completely disappears.
            all = [.. all.SelectMany(area => Around(area, own)), own];
        }
        return all;
    }

    /// <summary>What an area keeps when another one is cut out of it.</summary>
    static IEnumerable<Area> Around(Area area, Area hole)
    {
        var (left, right) = (Math.Clamp(hole.X, area.X, area.Right), Math.Clamp(hole.Right, area.X, area.Right));
        var (near, far) = (Math.Clamp(hole.Z, area.Z, area.Far), Math.Clamp(hole.Far, area.Z, area.Far));
        // Full-width strips before and behind the hole, then what is left and right of it between
        // them. A hole of x -10 to 30 and z 0 to 40 in a square from -200 to 200 leaves z -200 to
        // 0, z 40 to 200, x -200 to -10 and x 30 to 200. A hole beside the area may still split
        // it, but loses no ground.
        Area[] rest =
            [area with { Far = near }, area with { Z = far }, area with { Z = near, Far = far, Right = left }, area with { Z = near, Far = far, X = right }];
        return rest.Where(a => a.Right > a.X && a.Far > a.Z);
    }

    MapEnvironmentInfo.Data Entry(Area area, RecipeLine line, int weather)
    {
        var info = new EnvironmentInfo();
        var hour = hours(line);
        info.SetName(hour.Name);
        info.SetSkyBoxName(skies(hour));
        info.SetWeatherName(line.Has("effect") ? EffectsStep.Key($"place/{line.Setting("effect")}") : "");
        info.SetVehicle(!area.Line.Has("afoot"));
        SetFog(info, hour);
        SetLight(info, hour);
        SetPicture(info, hour);
        // The file's second axis runs against z, so Far gives the beginning and Z the end. An area
        // of x -10 to 30 and z 0 to 40 becomes (.4, .1) to (.8, .5).
        return new()
        {
            EnviInfo = info,
            WeatherMetaId = weather,
            BeginPosition = new Vector2(area.X + 50, 50 - area.Far) / 100,
            EndPosition = new Vector2(area.Right + 50, 50 - area.Z) / 100,
        };
    }

    static void SetFog(EnvironmentInfo info, Hour hour)
    {
        info.SetFogNear(hour.FogStart);
        info.SetFogFar(hour.FogEnd);
        info.SetFogMost(hour.FogMost);
        info.SetFogColor(new(hour.Fog, 1));
        info.SetFogSunColor(new(hour.FogSun, 1));
    }

    void SetLight(EnvironmentInfo info, Hour hour)
    {
        float strength = MathF.Max(hour.Sun.X, MathF.Max(hour.Sun.Y, hour.Sun.Z));
        info.SetLightDirection(-hour.SunDirection);
        info.SetShadowCastDirection(-hour.SunDirection);
        info.SetLightColor(new(hour.Sun / strength, 1));
        info.SetLightIntensity(strength);
        info.SetAmbientColor(new(hour.SkyLight, 1));
        info.SetGroundColor(new(hour.GroundLight, 1));
        info.SetLampIntensity(hour.Lamps);
        info.SetLensFlare(hour.Flare ? Flare : "");
        info.SetLensFlareEnable(hour.Flare);
        // of the two suns of the light map, the nearer one
        float Apart(Vector3 sun) => Vector3.Distance(sun, hour.SunDirection);
        // Lines puts the place's own line first, as LowSun expects. The result is 1 only if a
        // separate low sun exists and is strictly nearer; a tie gives 0.
        info.SetLowSun(LowSun([.. Lines(text).Select(hours)]) is { } low && Apart(low) < Apart(hours(text).SunDirection) ? 1 : 0);
    }

    static void SetPicture(EnvironmentInfo info, Hour hour)
    {
        // Matches only exactly two values; with null or another length no bloom setter is called.
        if (hour.Bloom is [var threshold, var intensity])
        {
            info.SetBloom(true);
            info.SetBloomThreshold(threshold);
            info.SetBloomIntensity(intensity);
        }
        info.SetColorizeEnable(hour.Tint != null);
        info.SetColorizeTint(new(hour.Tint ?? Vector3.One, 1));
    }
}
