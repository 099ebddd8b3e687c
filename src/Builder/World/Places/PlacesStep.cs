/*
 * Turns the texts in world/places into ground models, light maps, materials, scenes and zone data,
 * then paints the skies that they refer to. The first parallel loop reads a text, builds a Place
 * from it and hands that to the writers. Meanwhile it collects the skies in a dictionary that its
 * threads share, so places with the same sky add it just once. The second loop paints what was
 * collected, so it must not start before the first has ended.
 */
using System.Collections.Concurrent;
using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>Makes the files of all places: ground, light maps, skies and scenes, and the maps of zones.</summary>
public sealed class PlacesStep : BuildStep
{
    public override string Name => "places";

    public override IReadOnlyList<string> Sources => ["world/places", "world/things.txt", "world/hours.txt", ZoneEnvironments.Table, .. UnitIds.Tables];

    public override void Make(StepFiles files)
    {
        // The second word of a line is its name in this table and in that of the hours;
        // ToDictionary throws if a name occurs twice.
        var kinds = ContentLine.Read(files.Source("world/things.txt")).ToDictionary(l => l.Word(1));
        string light = ContentHash.Of([files.Source("world/hours.txt")]);
        var hours = ContentLine.Read(files.Source("world/hours.txt")).ToDictionary(l => l.Word(1));
        var skies = new ConcurrentDictionary<string, (TimeOfDay Hour, float Turn)>();
        var units = new UnitIds(files);
        Parallel.ForEach(Partitioner.Create(files.In("world/places", ".txt"), EnumerablePartitionerOptions.NoBuffering), file =>
        {
            var text = PlaceReader.Read(file);
            // The hour comes from the given line but "sun" from the place's text, so the hours of
            // one place share that setting. An unknown hour throws an error made from the line.
            TimeOfDay HourOf(ContentLine line) =>
                new(hours.GetValueOrDefault(line.Setting("hour")) ?? throw line.Error("hour= must name an hour of world/hours.txt"), text.Number("sun"));
            // This path without extension is also the key in "skies". With sun=40 and no "clouds"
            // it ends in "_40_0".
            string SkyOf(TimeOfDay timeOfDay) => $"bundle/skybox/{timeOfDay.Name}_{text.Number("sun"):0}_{text.Number("clouds", 0):0}";
            TimeOfDay[] all = [.. ZoneEnvironments.Lines(text).Select(HourOf)];
            // Looks one level below the top lines; null means that the place has no dark version.
            var dark = text.Children.SelectMany(l => l.Children).FirstOrDefault(l => l.Word(0) == "dark");
            foreach (var each in dark == null ? all : all.Append(HourOf(dark)))
                skies.TryAdd(SkyOf(each), (each, text.Number("clouds", 0)));
            var timeOfDay = HourOf(text);
            var place = new Place(text, (name, asking) =>
                PropBuilder.Of(kinds.GetValueOrDefault(name) ?? throw asking.Error($"world/things.txt has no thing {name}")));
            // Ground, light map and map data take long to make, so they are only remade when something that they depend on has changed.
            string stamp = ContentHash.OfText([light, ContentHash.Of([file]), .. place.Props.Select(s => s.Thing).Distinct()
                .Select(prop => prop.PlaceStamp())]);
            // The hash of the two classes makes the file count as outdated when their code
            // changes, too. The model is built inside the lambda so that this work can be skipped.
            files.Write($"bundle/map/{place.Name}/ground.glb", stamp + CodeHash.Of(typeof(GroundModel), typeof(GlbWriter)),
                () => GlbWriter.Write(GroundModel.Build(place, text)));
            foreach (var line in text.Children.Where(l => l.Word(0) == "rig"))
                files.Write($"bundle/map/{place.Name}/{line.Word(1)}.glb", GlbWriter.Write(Rig(line)));
            // Settings such as "_A=1 _B=2" become the lines "_A #1" and "_B #2". SceneWriter
            // refers to these materials by the same path, so both must change together.
            foreach (var line in text.Children.Where(l => l.Word(0) == "tint"))
                files.Write($"bundle/map/{place.Name}/{line.Word(1)}.material",
                    $"shader {(line.Word(1) == "water" ? "water" : "ground")}\n{line.AllSettings.Replace("=", " #").Replace(" _", "\n_")}\n");
            files.Write($"bundle/map/{place.Name}/lightmap.png", stamp + CodeHash.Of(typeof(LightMap), typeof(PngFile)), () =>
            {
                // Without a low sun, the light map repeats the high sun in its blue channel.
                var (pixels, size) = LightMap.Bake(place, timeOfDay.SunDirection, ZoneEnvironments.LowSun(all));
                return PngFile.Encode(pixels, size, size);
            });
            files.Write($"bundle/scenes/{place.Name}.ui", SceneWriter.Write(place, timeOfDay, text, SkyOf(timeOfDay)));
            if (text.Children.Any(l => l.Word(0) == "zone"))
            {
                ZoneMap.Write(files, place, text, units, stamp);
                files.Write($"bundle/map/{place.Name}/environment.json", new ZoneEnvironments(place, text, HourOf, SkyOf).Write(files));
                // Writes the environment a second time, with the hour of the "dark" line replacing
                // that of the text itself; other lines keep their own hours.
                if (dark != null)
                    files.Write($"bundle/map/{place.Name}/{MapDataWriter.DarkName}.json",
                        new ZoneEnvironments(place, text, line => HourOf(line == text ? dark : line), SkyOf).Write(files));
            }
        });
        // Each sky takes 70 MB of memory and already uses several threads for half of its work, so only four are painted at once.
        Parallel.ForEach(Partitioner.Create(skies, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = 4 }, entry =>
        {
            // The stamp covers only the hours and the painting code, since sun and clouds are part
            // of the file name.
            files.Write($"{entry.Key}.png", light + CodeHash.Of(typeof(Sky)), () => Sky.Paint(entry.Value.Hour, entry.Value.Turn));
            files.Write($"{entry.Key}.material", $"shader sky\n_Tex &{entry.Key}\n");
        });
        files.Write("bundle/skybox/all/sky_default.material", "shader sky\n");
    }

    /// <summary>Returns a model without meshes, whose clips move other objects, such as a camera.</summary>
    static Model Rig(ContentLine line)
    {
        var moved = new CreatureRig(line);
        var model = new Model(line.Word(1));
        model.Nodes.AddRange(moved.Bones);
        model.Clips.AddRange(moved.Clips());
        return model;
    }
}
