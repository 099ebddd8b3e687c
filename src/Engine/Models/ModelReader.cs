using System.Globalization;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Ardo.Engine;

/// <summary>
/// Reads binary glTF. Its world is right-handed, ours isn't: z turns round, and with it the order of corners.
/// A mesh node "NAME__1", "NAME__2" … is a version of NAME for larger distances.
/// </summary>
sealed class ModelReader
{
    readonly string _name;
    readonly ModelRoot _root;
    readonly List<ModelNode> _nodes = [];
    readonly Dictionary<int, int> _places = [];
    readonly Dictionary<int, Material> _materials = [];

    public ModelReader(string name, byte[] file)
    {
        _name = name;
        _root = ModelRoot.ParseGLB(file, new ReadSettings { Validation = ValidationMode.Skip });
    }

    public Model Read()
    {
        var top = _root.DefaultScene.VisualChildren.ToList();
        if (top.Count != 1)
            _nodes.Add(new ModelNode(_name, -1, Vector3.Zero, Quaternion.Identity, Vector3.One));
        foreach (var node in top)
            AddNode(node, _nodes.Count == 0 ? -1 : 0);
        foreach (var node in _root.LogicalNodes.Where(n => n.Mesh != null && VersionOf(n) == null))
            AddMeshes(node);
        return new Model
        {
            Name = _name,
            Nodes = _nodes,
            Clips = [.. _root.LogicalAnimations.Select(ReadClip)],
            Touch = top.Count == 1 && top[0].Extras?["touch"] is JsonArray { Count: 2 } size ? new((float)size[0]!, (float)size[1]!) : null,
        };
    }

    static Vector3 Mirror(Vector3 v) => new(v.X, v.Y, -v.Z);

    static Quaternion Mirror(Quaternion q) => new(-q.X, -q.Y, q.Z, q.W);

    static Matrix4x4 Mirror(in Matrix4x4 m)
    {
        var flip = Matrix4x4.CreateScale(1, 1, -1);
        return flip * m * flip;
    }

    /// <summary>The node whose farther version this one is, or null.</summary>
    static SharpGLTF.Schema2.Node? VersionOf(SharpGLTF.Schema2.Node node)
    {
        int at = node.Name?.LastIndexOf("__", StringComparison.Ordinal) ?? -1;
        return at > 0 && int.TryParse(node.Name![(at + 2)..], out _)
            ? node.VisualParent?.VisualChildren.FirstOrDefault(other => other.Name == node.Name[..at])
            : null;
    }

    void AddNode(SharpGLTF.Schema2.Node node, int parent)
    {
        if (VersionOf(node) != null)
            return;
        var local = node.LocalTransform.GetDecomposed();
        int place = _places[node.LogicalIndex] = _nodes.Count;
        _nodes.Add(new ModelNode(node.Name ?? "", parent, Mirror(local.Translation), Mirror(local.Rotation), local.Scale));
        foreach (var child in node.VisualChildren)
            AddNode(child, place);
    }

    void AddMeshes(SharpGLTF.Schema2.Node node)
    {
        if (!_places.TryGetValue(node.LogicalIndex, out int place))
            return;
        var versions = new List<SharpGLTF.Schema2.Mesh> { node.Mesh };
        var others = node.VisualParent?.VisualChildren ?? [];
        while (others.FirstOrDefault(other => other.Name == $"{node.Name}__{versions.Count}") is { Mesh: { } far })
            versions.Add(far);
        int[] joints = node.Skin == null ? [] : [.. node.Skin.Joints.Select(joint => _places.GetValueOrDefault(joint.LogicalIndex))];
        for (int i = 0; i < node.Mesh.Primitives.Count; i++)
        {
            var parts = versions.Where(mesh => i < mesh.Primitives.Count).Select(mesh => ReadMesh(mesh.Primitives[i], node.Skin, mesh.Name));
            _nodes[place].Parts.Add(new ModelPart([.. parts], ReadMaterial(node.Mesh.Primitives[i].Material, node.Skin != null), joints));
        }
    }

    static Mesh ReadMesh(MeshPrimitive source, Skin? skin, string name)
    {
        var places = source.GetVertexAccessor("POSITION").AsVector3Array();
        return new Mesh
        {
            Name = name ?? "",
            Vertices = [.. places.Select(Mirror)],
            Normals = [.. All(source.GetVertexAccessor("NORMAL")?.AsVector3Array()).Select(Mirror)],
            Uv = [.. All(source.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array())],
            Colors = [.. All(source.GetVertexAccessor("COLOR_0")?.AsColorArray(1)).Select(c => new Color(c.X, c.Y, c.Z, c.W))],
            Triangles = [.. source.GetTriangleIndices().SelectMany(t => new[] { t.Item1, t.Item3, t.Item2 })],
            Shares = ReadShares(source, places.Count),
            BindPoses = skin == null ? [] : [.. skin.InverseBindMatrices.Select(m => Mirror(m))],
        };
    }

    static IEnumerable<T> All<T>(IEnumerable<T>? values) => values ?? [];

    /// <summary>The two bones of each corner, and its mark for a player's colours.</summary>
    static BoneShare[] ReadShares(MeshPrimitive source, int count)
    {
        var joints = source.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
        var weights = source.GetVertexAccessor("WEIGHTS_0")?.AsVector4Array();
        var marks = source.GetVertexAccessor("TEXCOORD_1")?.AsVector2Array();
        if (joints == null && marks == null)
            return [];
        var shares = new BoneShare[count];
        for (int i = 0; i < count; i++)
        {
            var joint = joints?[i] ?? default;
            var weight = weights?[i] ?? Vector4.UnitX;
            float sum = MathF.Max(weight.X + weight.Y, 1e-6f);
            shares[i] = new BoneShare((byte)joint.X, (byte)joint.Y, (byte)(marks?[i].X ?? 0), (byte)MathF.Round(weight.X / sum * 255));
        }
        return shares;
    }

    /// <summary>A material's name says which shader draws it.</summary>
    Material ReadMaterial(SharpGLTF.Schema2.Material? source, bool skinned)
    {
        int key = source?.LogicalIndex ?? -1;
        if (_materials.TryGetValue(key, out var known))
            return known;
        string shader = source?.Name ?? "";
        if (ShaderTable.Known(shader) == null)
            shader = skinned ? "character" : "prop";
        var material = new Material(shader) { Name = $"{_name} {shader}" };
        if (source?.Extras is JsonObject extras)
        {
            SetColor(material, "_PaintedColor1", extras["hair"]);
            SetColor(material, "_PaintedColor2", extras["skin"]);
            SetColor(material, "_PaintedColor3", extras["iris"]);
        }
        return _materials[key] = material;
    }

    static void SetColor(Material material, string property, JsonNode? numbers)
    {
        if (numbers is JsonArray { Count: 3 } c)
            material.Set(property, new Vector3((float)c[0]!, (float)c[1]!, (float)c[2]!));
    }

    AnimationClip ReadClip(Animation source)
    {
        // as many samples as the finest track has; evenly spaced ones need no searching while they play
        int samples = Math.Max(2, source.Channels.Max(CountKeys));
        var tracks = source.Channels.Where(c => c.TargetNode != null).GroupBy(c => c.TargetNode.LogicalIndex);
        return new AnimationClip
        {
            Name = source.Name ?? "",
            Length = source.Duration,
            Samples = samples,
            Wrap = source.Extras?["loop"]?.GetValue<bool>() == true ? WrapMode.Loop : WrapMode.Once,
            Events = [.. (source.Extras?["events"] as JsonArray ?? []).Select(ReadEvent)],
            Tracks = [.. tracks.Select(track => ReadTrack([.. track], samples, source.Duration))],
        };
    }

    static int CountKeys(AnimationChannel channel) =>
        channel.TargetNodePath switch
        {
            PropertyPath.rotation => channel.GetRotationSampler().GetLinearKeys().Count(),
            PropertyPath.translation => channel.GetTranslationSampler().GetLinearKeys().Count(),
            PropertyPath.scale => channel.GetScaleSampler().GetLinearKeys().Count(),
            _ => 0,
        };

    /// <summary>"time method text" as one string.</summary>
    static ClipEvent ReadEvent(JsonNode? source)
    {
        var words = ((string?)source ?? "").Split(' ', 3);
        float.TryParse(words[0], CultureInfo.InvariantCulture, out float time);
        return new ClipEvent(time, words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "");
    }

    static ClipTrack ReadTrack(AnimationChannel[] channels, int samples, float length)
    {
        var track = new ClipTrack(channels[0].TargetNode.Name ?? "");
        foreach (var channel in channels)
        {
            track = channel.TargetNodePath switch
            {
                PropertyPath.rotation => track with { Turns = Sample(channel.GetRotationSampler(), samples, length, Mirror) },
                PropertyPath.translation => track with { Places = Sample(channel.GetTranslationSampler(), samples, length, Mirror) },
                PropertyPath.scale => track with { Scales = Sample(channel.GetScaleSampler(), samples, length, v => v) },
                _ => track,
            };
        }
        return track;
    }

    /// <summary>One key, or keys that lie evenly already, need no curve; null for others.</summary>
    static T[]? EvenKeys<T>(IAnimationSampler<T> sampler, int samples, float length)
    {
        if (sampler.InterpolationMode != AnimationInterpolationMode.LINEAR)
            return null;
        var values = new T[samples];
        int count = 0;
        foreach (var (time, value) in sampler.GetLinearKeys())
        {
            if (count == samples || MathF.Abs(time - length * count / (samples - 1)) > 1e-3f)
                return null;
            values[count++] = value;
        }
        return count == samples ? values : count == 1 ? [values[0]] : null;
    }

    /// <summary>Evenly spaced values; one is enough for what never changes.</summary>
    static T[] Sample<T>(IAnimationSampler<T> sampler, int samples, float length, Func<T, T> mirror)
    {
        var values = EvenKeys(sampler, samples, length);
        if (values == null)
        {
            var curve = sampler.CreateCurveSampler(true);
            values = new T[samples];
            for (int i = 0; i < samples; i++)
                values[i] = curve.GetPoint(length * i / (samples - 1));
        }
        for (int i = 0; i < values.Length; i++)
            values[i] = mirror(values[i]);
        return values.All(value => value!.Equals(values[0])) ? [values[0]] : values;
    }
}
