using System.Collections.Concurrent;

namespace Ardo.Builder.World;

/// <summary>Makes the models of everything that stands in the world; places refer to them by name.</summary>
public sealed class ThingsStep : Step
{
    public override string Name => "things";

    public override IReadOnlyList<string> Sources => ["world/things.txt"];

    public override void Make(StepFiles files) =>
        Parallel.ForEach(
            Partitioner.Create(RecipeLine.Read(files.Source("world/things.txt")), EnumerablePartitionerOptions.NoBuffering),
            line => files.Write($"{line.Setting("key", Key(line.Word(1)))}.glb", GlbWriter.Write(new Workshop().Make(line).ToModel())));

    public static string Key(string thing) => $"bundle/map/model/{thing}";
}
