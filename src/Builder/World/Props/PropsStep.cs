using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Ardo.Builder.World;

/// <summary>Makes the models of all props, and the templates from which zones create them. Places refer to props by name.</summary>
public sealed class PropsStep : BuildStep
{
    public override string Name => "things";

    public override IReadOnlyList<string> Sources => ["world/things.txt"];

    public override void Make(StepFiles files)
    {
        // All props share these materials, so that the game can merge meshes that are close together.
        foreach (string surface in new[] { "prop", "leaves" })
            files.Write($"{MaterialKey(surface)}.material", $"shader {surface}\n");
        Parallel.ForEach(
            Partitioner.Create(ContentLine.Read(files.Source("world/things.txt")), EnumerablePartitionerOptions.NoBuffering),
            line =>
            {
                var thing = PropBuilder.Of(line);
                files.Write($"{line.Setting("key", Key(thing.Name))}.glb", GlbWriter.Write(thing.ToModel()));
                if (!line.Has("key"))
                    files.Write($"{PropKey(thing.Name)}.ui", Template(thing));
            });
    }

    public static string Key(string thing) => $"bundle/map/model/{thing}";

    public static string PropKey(string thing) => $"bundle/map/prop/{thing}";

    static string MaterialKey(string surface) => $"bundle/map/material/{surface}";

    /// <summary>Returns the template of a prop. Only objects that can be between the camera and the player get a collider.</summary>
    static string Template(Prop prop)
    {
        var text = new StringBuilder($". model={Key(prop.Name)}\n{prop.Name}\n  : MeshRenderer SharedMaterial={MaterialKey(prop.Surface)}\n");
        text.Append("  : WorldPropObject\n  : WorldObjectFadeInOut\n");
        if (prop.Trunk is var (radius, height))
            text.Append(CultureInfo.InvariantCulture, $"  : CapsuleCollider Radius={radius} Height={2 * height}\n");
        else if (prop.HidesView || prop.SeeThrough)
            text.Append("  : MeshCollider\n");
        if (prop.Effect is var (name, from))
            text.Append(CultureInfo.InvariantCulture, $"{name} at={from.X},{from.Y},{from.Z} < {EffectsStep.Key($"place/{name}")}\n");
        return text.ToString();
    }
}
