using System.Collections.Concurrent;
using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>Makes places: their ground, light maps and skies, and the scenes in which all stands.</summary>
public sealed class PlacesStep : Step
{
    public override string Name => "places";

    public override IReadOnlyList<string> Sources => ["world/places", "world/things.txt", "world/hours.txt"];

    public override void Make(StepFiles files)
    {
        var things = new ConcurrentDictionary<string, Lazy<Thing>>();
        var kinds = RecipeLine.Read(files.Source("world/things.txt")).ToDictionary(l => l.Word(1));
        Thing Find(string name, RecipeLine asking) =>
            things.GetOrAdd(name, _ => new(() => new Workshop().Make(kinds.GetValueOrDefault(name) ?? throw asking.Fault($"unknown thing {name}")))).Value;

        var hours = RecipeLine.Read(files.Source("world/hours.txt")).ToDictionary(l => l.Word(1));
        var skies = new ConcurrentDictionary<string, Hour>();
        foreach (string file in files.In("world/places", ".txt"))
        {
            var text = RecipeLine.Read(file)[0];
            var hour = new Hour(hours.GetValueOrDefault(text.Setting("hour")) ?? throw text.Fault("unknown hour"), text.Number("sun"));
            string sky = $"bundle/skybox/{hour.Name}_{text.Number("sun"):0}";
            skies.TryAdd(sky, hour);
            var place = new Place(text, Find);
            files.Write($"bundle/map/{place.Name}/ground.glb", GlbWriter.Write(GroundModel.Build(place, text)));
            var (pixels, size) = LightMap.Bake(place, hour.SunDirection);
            files.Write($"bundle/map/{place.Name}/lightmap.png", PngFile.Encode(pixels, size, size));
            files.Write($"bundle/scenes/{place.Name}.ui", SceneText.Write(place, hour, text, sky));
        }
        Parallel.ForEach(skies, entry =>
        {
            var (pixels, width, height) = Sky.Paint(entry.Value);
            files.Write($"{entry.Key}.png", PngFile.Encode(pixels, width, height));
        });
    }
}
