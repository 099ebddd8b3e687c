using System.Collections.Concurrent;
using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>Makes places: their ground, light maps and skies, the scenes in which all stands, and the maps of those that one walks in.</summary>
public sealed class PlacesStep : Step
{
    public override string Name => "places";

    public override IReadOnlyList<string> Sources => ["world/places", "world/things.txt", "world/hours.txt", Surroundings.Table, .. UnitBook.Tables];

    public override void Make(StepFiles files)
    {
        var kinds = RecipeLine.Read(files.Source("world/things.txt")).ToDictionary(l => l.Word(1));
        string light = Stamp.Of([files.Source("world/hours.txt")]);
        var hours = RecipeLine.Read(files.Source("world/hours.txt")).ToDictionary(l => l.Word(1));
        var skies = new ConcurrentDictionary<string, (Hour Hour, float Turn)>();
        var units = new UnitBook(files);
        Parallel.ForEach(Partitioner.Create(files.In("world/places", ".txt"), EnumerablePartitionerOptions.NoBuffering), file =>
        {
            var text = PlaceText.Read(file);
            Hour HourOf(RecipeLine line) => new(hours.GetValueOrDefault(line.Setting("hour")) ?? throw line.Fault("unknown hour"), text.Number("sun"));
            string SkyOf(Hour hour) => $"bundle/skybox/{hour.Name}_{text.Number("sun"):0}_{text.Number("clouds", 0):0}";
            Hour[] all = [.. Surroundings.Lines(text).Select(HourOf)];
            var dark = text.Below.SelectMany(l => l.Below).FirstOrDefault(l => l.Word(0) == "dark");
            foreach (var each in dark == null ? all : all.Append(HourOf(dark)))
                skies.TryAdd(SkyOf(each), (each, text.Number("clouds", 0)));
            var hour = HourOf(text);
            var place = new Place(text, (name, asking) => Workshop.Of(kinds.GetValueOrDefault(name) ?? throw asking.Fault($"unknown thing {name}")));
            // Ground, light and map take long, and depend on little.
            string stamp = Stamp.OfText([light, Stamp.Of([file]), .. place.Standing.Select(s => s.Thing).Distinct().Select(thing => thing.PlaceStamp())]);
            files.Write($"bundle/map/{place.Name}/ground.glb", stamp + StepCode.Of(typeof(GroundModel), typeof(GlbWriter)),
                () => GlbWriter.Write(GroundModel.Build(place, text)));
            foreach (var line in text.Below.Where(l => l.Word(0) == "rig"))
                files.Write($"bundle/map/{place.Name}/{line.Word(1)}.glb", GlbWriter.Write(Rig(line)));
            foreach (var line in text.Below.Where(l => l.Word(0) == "tint"))
                files.Write($"bundle/map/{place.Name}/{line.Word(1)}.material",
                    $"shader {(line.Word(1) == "water" ? "water" : "ground")}\n{line.AllSettings.Replace("=", " #").Replace(" _", "\n_")}\n");
            files.Write($"bundle/map/{place.Name}/lightmap.png", stamp + StepCode.Of(typeof(LightMap), typeof(PngFile)), () =>
            {
                var (pixels, size) = LightMap.Bake(place, hour.SunDirection, Surroundings.LowSun(all));
                return PngFile.Encode(pixels, size, size);
            });
            files.Write($"bundle/scenes/{place.Name}.ui", SceneText.Write(place, hour, text, SkyOf(hour)));
            if (text.Below.Any(l => l.Word(0) == "zone"))
            {
                ZoneMap.Write(files, place, text, units, stamp);
                files.Write($"bundle/map/{place.Name}/environment.json", new Surroundings(place, text, HourOf, SkyOf).Write(files));
                if (dark != null)
                    files.Write($"bundle/map/{place.Name}/{MapData.DarkName}.json",
                        new Surroundings(place, text, line => HourOf(line == text ? dark : line), SkyOf).Write(files));
            }
        });
        // Each takes 70 MB, and half of its work is shared out anyway.
        Parallel.ForEach(Partitioner.Create(skies, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = 4 }, entry =>
        {
            files.Write($"{entry.Key}.png", light + StepCode.Of(typeof(Sky)), () => Sky.Paint(entry.Value.Hour, entry.Value.Turn));
            files.Write($"{entry.Key}.material", $"shader sky\n_Tex &{entry.Key}\n");
        });
        files.Write("bundle/skybox/all/sky_default.material", "shader sky\n");
    }

    /// <summary>Objects without a shape and the clips that move them: a camera, say.</summary>
    static Model Rig(RecipeLine line)
    {
        var moved = new Creature(line);
        var model = new Model(line.Word(1));
        model.Nodes.AddRange(moved.Bones);
        model.Clips.AddRange(moved.Clips());
        return model;
    }
}
