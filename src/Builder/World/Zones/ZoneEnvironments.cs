using Ardo.Builder.Rows;
using Ardo.World;
using weather_meta;

namespace Ardo.Builder.World;

/// <summary>Writes light, fog and sky for the areas of a zone, from the lines "area" and "weather" of its place.</summary>
public sealed class ZoneEnvironments(Place place, ContentLine text, Func<ContentLine, TimeOfDay> timeOfDays, Func<TimeOfDay, string> skies)
{
    public const string Table = "tables/weather.txt";

    const string Flare = "bundle/skybox/all/flare_sun";

    sealed record Area(float X, float Z, float Right, float Far, ContentLine Line);

    /// <summary>Returns the lines that define a time of day.</summary>
    public static IEnumerable<ContentLine> Lines(ContentLine text) => text.Children.Where(l => l.Word(0) is "area" or "weather").Prepend(text);

    /// <summary>Returns the direction of the sun at the time of day at which it is lowest; null if that is the first one, the place's default.</summary>
    public static Vector3? LowSun(TimeOfDay[] all) =>
        all.MinBy(timeOfDay => timeOfDay.SunDirection.Y)!.SunDirection is var lowest && lowest != all[0].SunDirection ? lowest : null;

    public string Write(StepFiles files)
    {
        var numbers = TableFile.Read(files.Source(Table)).Rows.ToDictionary(row => ((weather_data)row.Record).Meta_name!, row => row.Id);
        ContentLine[] weathers = [.. text.Children.Where(l => l.Word(0) == "weather")];
        int Number(ContentLine weather) =>
            numbers.TryGetValue(weather.Word(1), out int id) ? id : throw weather.Error($"tables/weather.txt has no weather {weather.Word(1)}");
        var map = new MapEnvironmentInfo { EnvironmentSoundInfo = MapDataWriter.SoundName };
        foreach (var area in Areas())
        {
            map.AddData(Entry(area, area.Line, 0));
            foreach (var weather in weathers)
                map.AddData(Entry(area, weather, Number(weather)));
        }
        return MapJson.Write(map);
    }

    /// <summary>Returns areas that don't overlap, because the game only looks for a new area when the player leaves the current one.</summary>
    List<Area> Areas()
    {
        // extends beyond everything that players can reach
        int reach = place.Land.Size;
        var all = new List<Area> { new(-reach, -reach, reach, reach, text) };
        foreach (var line in text.Children.Where(l => l.Word(0) == "area"))
        {
            var (a, b) = (new Vector2(line.Number(1), line.Number(2)), new Vector2(line.Number(3), line.Number(4)));
            var own = new Area(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), line);
            all = [.. all.SelectMany(area => Around(area, own)), own];
        }
        return all;
    }

    /// <summary>Returns the parts of an area that remain when another area is cut out of it.</summary>
    static IEnumerable<Area> Around(Area area, Area hole)
    {
        var (left, right) = (Math.Clamp(hole.X, area.X, area.Right), Math.Clamp(hole.Right, area.X, area.Right));
        var (near, far) = (Math.Clamp(hole.Z, area.Z, area.Far), Math.Clamp(hole.Far, area.Z, area.Far));
        Area[] rest =
            [area with { Far = near }, area with { Z = far }, area with { Z = near, Far = far, Right = left }, area with { Z = near, Far = far, X = right }];
        return rest.Where(a => a.Right > a.X && a.Far > a.Z);
    }

    MapEnvironmentInfo.Data Entry(Area area, ContentLine line, int weather)
    {
        var info = new EnvironmentInfo();
        var timeOfDay = timeOfDays(line);
        info.SetName(timeOfDay.Name);
        info.SetSkyBoxName(skies(timeOfDay));
        info.SetWeatherName(line.Has("effect") ? EffectsStep.Key($"place/{line.Setting("effect")}") : "");
        info.SetVehicle(!area.Line.Has("afoot"));
        SetFog(info, timeOfDay);
        SetLight(info, timeOfDay);
        SetPicture(info, timeOfDay);
        return new()
        {
            EnviInfo = info,
            WeatherMetaId = weather,
            BeginPosition = new Vector2(area.X + 50, 50 - area.Far) / 100,
            EndPosition = new Vector2(area.Right + 50, 50 - area.Z) / 100,
        };
    }

    static void SetFog(EnvironmentInfo info, TimeOfDay timeOfDay)
    {
        info.SetFogNear(timeOfDay.FogStart);
        info.SetFogFar(timeOfDay.FogEnd);
        info.SetFogMost(timeOfDay.FogMost);
        info.SetFogColor(new(timeOfDay.Fog, 1));
        info.SetFogSunColor(new(timeOfDay.FogSun, 1));
    }

    void SetLight(EnvironmentInfo info, TimeOfDay timeOfDay)
    {
        float strength = MathF.Max(timeOfDay.Sun.X, MathF.Max(timeOfDay.Sun.Y, timeOfDay.Sun.Z));
        info.SetLightDirection(-timeOfDay.SunDirection);
        info.SetShadowCastDirection(-timeOfDay.SunDirection);
        info.SetLightColor(new(timeOfDay.Sun / strength, 1));
        info.SetLightIntensity(strength);
        info.SetAmbientColor(new(timeOfDay.SkyLight, 1));
        info.SetGroundColor(new(timeOfDay.GroundLight, 1));
        info.SetLampIntensity(timeOfDay.Lamps);
        info.SetLensFlare(timeOfDay.Flare ? Flare : "");
        info.SetLensFlareEnable(timeOfDay.Flare);
        // The light map holds the high and the low sun. Selects the one whose direction is closer to the sun at this time of day.
        float Apart(Vector3 sun) => Vector3.Distance(sun, timeOfDay.SunDirection);
        info.SetLowSun(LowSun([.. Lines(text).Select(timeOfDays)]) is { } low && Apart(low) < Apart(timeOfDays(text).SunDirection) ? 1 : 0);
    }

    static void SetPicture(EnvironmentInfo info, TimeOfDay timeOfDay)
    {
        if (timeOfDay.Bloom is [var threshold, var intensity])
        {
            info.SetBloom(true);
            info.SetBloomThreshold(threshold);
            info.SetBloomIntensity(intensity);
        }
        info.SetColorizeEnable(timeOfDay.Tint != null);
        info.SetColorizeTint(new(timeOfDay.Tint ?? Vector3.One, 1));
    }
}
