namespace Ardo.Engine;

/// <summary>The content of a model file. All nodes that are created from it share its meshes, materials and clips.</summary>
public sealed class Model : EngineObject
{
    public string Name { get; init; } = "";
    public IReadOnlyList<AnimationClip> Clips { get; init; } = [];

    /// <summary>Radius and height of a capsule collider around the model; null if the file defines none.</summary>
    internal Vector2? Touch { get; init; }

    /// <summary>All nodes of the model. Parents come before their children; the first one is the root.</summary>
    internal IReadOnlyList<ModelNode> Nodes { get; init; } = [];

    /// <summary>Reads a ".glb" file. Returns null and logs an error if that fails.</summary>
    public static Model? Read(string name, byte[] file) => Read(name, new AssetFile(name, file));

    /// <summary>Reads a model. Meshes and animations keep a reference to the file, since they are read when first used.</summary>
    internal static Model? Read(string name, AssetFile file)
    {
        try
        {
            using var reader = new ModelReader(name, file);
            return reader.Read();
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Log.Error($"The model \"{name}\" can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Creates the model's nodes with their renderers, and a <see cref="ClipPlayer"/> if there are clips.</summary>
    public Node Create(Node? parent = null) => Fill(new Node(Name, parent));

    /// <summary>Creates the nodes as a template, outside all scenes.</summary>
    internal Node CreateTemplate() => Fill(Node.Template(Name));

    Node Fill(Node root)
    {
        var made = new Node[Nodes.Count];
        for (int i = 0; i < made.Length; i++)
        {
            var source = Nodes[i];
            made[i] = i == 0 ? root : new Node(source.Name, made[source.Parent]);
            (made[i].LocalPosition, made[i].LocalRotation, made[i].LocalScale) = (source.Place, source.Turn, source.Scale);
        }
        for (int i = 0; i < made.Length; i++)
        {
            foreach (var part in Nodes[i].Parts)
                AddRenderer(made[i], part, made);
        }
        if (Touch is { } touch)
        {
            var collider = made[0].Add<CapsuleCollider>();
            (collider.Radius, collider.Height, collider.Center) = (touch.X, touch.Y, new(0, touch.Y / 2, 0));
        }
        if (Clips.Count > 0)
            made[0].Add<ClipPlayer>().Clips = Clips;
        return made[0];
    }

    static void AddRenderer(Node node, ModelPart part, Node[] made)
    {
        MeshRenderer renderer;
        if (part.Joints.Length > 0)
        {
            var skinned = node.Add<SkinnedRenderer>();
            skinned.Bones = [.. part.Joints.Select(joint => made[joint])];
            renderer = skinned;
        }
        else
        {
            renderer = node.Add<MeshRenderer>();
        }
        renderer.Mesh = part.Versions[0];
        renderer.LodMeshes = part.Versions[1..];
        renderer.SharedMaterial = part.Material;
        if (part.Material.Info.Source == "ground")
            renderer.LightMapIndex = 0; // Marks the ground as having a light map, from which units read the shade below them.
    }
}
