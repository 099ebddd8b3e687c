/*
 * Builds a Model from a glTF scene. The constructor opens the file and derives each node's parent;
 * Read then adds the nodes depth first, and only afterwards the mesh parts, because a skin may
 * refer to any node. Two numberings are in play: indices in the file, and positions in m_nodes,
 * which m_places maps between. Vertex data and animation tracks are handed on as delegates that
 * run later, so these may use GlbNumbers but not JSON elements, which end with Dispose.
 */
using System.Text.Json;

namespace Ardo.Engine;

/// <summary>
/// Reads binary glTF. glTF is right-handed and the engine left-handed, so z is negated and the triangles' corner order reversed. Nodes "NAME__1", "NAME__2" …
/// are lower levels of detail of the mesh node NAME.
/// </summary>
sealed class ModelReader : IDisposable
{
    readonly string m_name;
    readonly GlbFile m_file;
    readonly ClipReader m_clips;
    readonly IReadOnlyList<JsonElement> m_sources, m_meshes, m_skins, m_paints;
    /// <summary>
    /// Parent of each node by file index, or -1 if it has none.
    /// </summary>
    readonly int[] m_parents;
    readonly List<ModelNode> m_nodes = [];
    /// <summary>
    /// Maps a node's file index to its position in m_nodes. Nodes outside the scene and lower
    /// levels of detail have no entry.
    /// </summary>
    readonly Dictionary<int, int> m_places = [];
    /// <summary>
    /// Materials by file index, with -1 for primitives that name none, so that parts share them.
    /// </summary>
    readonly Dictionary<int, Material> m_materials = [];

    public ModelReader(string name, AssetFile file)
    {
        (m_name, m_file) = (name, new GlbFile(file));
        (m_sources, m_meshes, m_skins, m_paints) = (m_file.List("nodes"), m_file.List("meshes"), m_file.List("skins"), m_file.List("materials"));
        m_clips = new ClipReader(m_file, [.. m_sources.Select(GlbFile.NameOf)]);
        m_parents = new int[m_sources.Count];
        Array.Fill(m_parents, -1);
        // glTF stores only the children of a node, so the links are inverted here for SiblingOf.
        for (int i = 0; i < m_sources.Count; i++)
            foreach (int child in ChildrenOf(i))
                m_parents[child] = i;
    }

    public Model Read()
    {
        int[] top = Integers(m_file.List("scenes")[GlbFile.Number(m_file.Description, "scene") ?? 0], "nodes");
        // A model needs exactly one root at position 0. A single top node serves as the root
        // itself; otherwise an extra node is added and the top nodes get parent 0.
        if (top.Length != 1)
            m_nodes.Add(new ModelNode(m_name, -1, Vector3.Zero, Quaternion.Identity, Vector3.One));
        foreach (int node in top)
            AddNode(node, m_nodes.Count == 0 ? -1 : 0);
        // Runs after the nodes are complete, since joints are looked up in m_places. Farther nodes
        // are left out because AddMeshes collects their meshes at the near node.
        for (int node = 0; node < m_sources.Count; node++)
            if (GlbFile.Number(m_sources[node], "mesh") is { } mesh && !IsFarther(node))
                AddMeshes(node, mesh);
        return new Model { Name = m_name, Nodes = m_nodes, Clips = m_clips.Read(), Touch = top.Length == 1 ? TouchOf(m_sources[top[0]]) : null };
    }

    public void Dispose() => m_file.Dispose();

    internal static Vector3 Mirror(Vector3 v) => new(v.X, v.Y, -v.Z);

    /// <summary>
    /// Mirroring z keeps the direction of turns about z and reverses those about x and y.
    /// </summary>
    internal static Quaternion Mirror(Quaternion q) => new(-q.X, -q.Y, q.Z, q.W);

    /// <summary>
    /// Flips z before and after the transform, so that it takes mirrored input to mirrored output.
    /// </summary>
    static Matrix4x4 Mirror(in Matrix4x4 m)
    {
        var flip = Matrix4x4.CreateScale(1, 1, -1);
        return flip * m * flip;
    }

    static int[] Integers(JsonElement owner, string name) => [.. GlbFile.ListOf(owner, name).Select(number => number.GetInt32())];

    static float[]? Floats(JsonElement owner, string name) =>
        owner.TryGetProperty(name, out var list) && list.ValueKind == JsonValueKind.Array
            ? [.. list.EnumerateArray().Select(number => number.GetSingle())] : null;

    static float[]? ExtraOf(JsonElement owner, string name) => owner.TryGetProperty("extras", out var extras) ? Floats(extras, name) : null;

    static Vector2? TouchOf(JsonElement node) => ExtraOf(node, "touch") is [var radius, var height] ? new(radius, height) : null;

    int[] ChildrenOf(int node) => Integers(m_sources[node], "children");

    /// <summary>
    /// The cast to int? makes FirstOrDefault return null when nothing matches; with plain int it
    /// would be 0, a valid node index. Top nodes have no siblings here.
    /// </summary>
    int? SiblingOf(int node, string name) =>
        m_parents[node] < 0 ? null : ChildrenOf(m_parents[node]).Where(other => GlbFile.NameOf(m_sources[other]) == name)
            .Select(other => (int?)other).FirstOrDefault();

    /// <summary>Whether the node is a lower level of detail of another node.</summary>
    bool IsFarther(int node)
    {
        // "tree__1" counts only if a sibling "tree" exists; "tree__old" or a lone "tree__1" stays
        // an ordinary node.
        string name = GlbFile.NameOf(m_sources[node]);
        int at = name.LastIndexOf("__", StringComparison.Ordinal);
        return at > 0 && int.TryParse(name.AsSpan(at + 2), out _) && SiblingOf(node, name[..at]) != null;
    }

    void AddNode(int node, int parent)
    {
        // Skips the whole subtree of a lower level of detail.
        if (IsFarther(node))
            return;
        var source = m_sources[node];
        // The position is taken before the children are added, so parents come first in the list,
        // as Model needs when it creates nodes.
        int place = m_places[node] = m_nodes.Count;
        var (translation, rotation, scale) = StanceOf(source);
        m_nodes.Add(new ModelNode(GlbFile.NameOf(source), parent, Mirror(translation), Mirror(rotation), scale));
        foreach (int child in ChildrenOf(node))
            AddNode(child, place);
    }

    static (Vector3 Place, Quaternion Turn, Vector3 Scale) StanceOf(JsonElement node)
    {
        if (Floats(node, "matrix") is { } m)
        {
            // glTF lists matrices by column for column vectors, while Matrix4x4 is filled by row
            // for row vectors. The same order therefore fits, with the translation in m[12] to
            // m[14].
            var matrix = new Matrix4x4(m[0], m[1], m[2], m[3], m[4], m[5], m[6], m[7], m[8], m[9], m[10], m[11], m[12], m[13], m[14], m[15]);
            return Matrix4x4.Decompose(matrix, out var size, out var turn, out var place)
                ? (place, turn, size) : throw new InvalidDataException("a node is skewed");
        }
        return (
            Floats(node, "translation") is { } t ? new(t) : Vector3.Zero,
            Floats(node, "rotation") is { } r ? new(r[0], r[1], r[2], r[3]) : Quaternion.Identity,
            Floats(node, "scale") is { } s ? new(s) : Vector3.One);
    }

    void AddMeshes(int node, int mesh)
    {
        if (!m_places.TryGetValue(node, out int place))
            return;
        // Looks for NAME__1, NAME__2 and so on; the first number without a sibling or without a
        // mesh ends the search.
        List<JsonElement> versions = [m_meshes[mesh]];
        while (SiblingOf(node, $"{GlbFile.NameOf(m_sources[node])}__{versions.Count}") is { } far && GlbFile.Number(m_sources[far], "mesh") is { } farMesh)
            versions.Add(m_meshes[farMesh]);
        JsonElement? skin = GlbFile.Number(m_sources[node], "skin") is { } place2 ? m_skins[place2] : null;
        // Joints become positions in m_nodes. One without an entry in m_places falls back to 0,
        // the root.
        int[] joints = skin == null ? [] : [.. Integers(skin.Value, "joints").Select(joint => m_places.GetValueOrDefault(joint))];
        Matrix4x4[] binds = skin == null ? [] : [.. m_file.Numbers(skin.Value, "inverseBindMatrices")!.Read<Matrix4x4>().Select(m => Mirror(m))];
        var primitives = versions.ConvertAll(version => GlbFile.ListOf(version, "primitives"));
        for (int i = 0; i < primitives[0].Count; i++)
        {
            // Part i takes primitive i of each version that has one, so a part may have fewer
            // levels than its neighbours. Material, joints and bind poses come from the near node,
            // so farther meshes must number their bones alike.
            var parts = versions.Zip(primitives).Where(version => i < version.Second.Count)
                .Select(version => ReadMesh(version.Second[i], binds, GlbFile.NameOf(version.First)));
            m_nodes[place].Parts.Add(new ModelPart([.. parts], ReadMaterial(GlbFile.Number(primitives[0][i], "material"), skin != null), joints));
        }
    }

    Mesh ReadMesh(JsonElement source, Matrix4x4[] binds, string name)
    {
        // Mode 4 means separate triangles and is also the glTF default when the mode is missing.
        if ((GlbFile.Number(source, "mode") ?? 4) != 4)
            throw new InvalidDataException("only triangles are supported");
        var corners = source.GetProperty("attributes");
        var places = m_file.Numbers(corners, "POSITION")!;
        var (normals, uv, colors) = (m_file.Numbers(corners, "NORMAL"), m_file.Numbers(corners, "TEXCOORD_0"), m_file.Numbers(corners, "COLOR_0"));
        var (triangles, marks) = (m_file.Numbers(source, "indices"), m_file.Numbers(corners, "TEXCOORD_1"));
        var (joints, weights) = (m_file.Numbers(corners, "JOINTS_0"), m_file.Numbers(corners, "WEIGHTS_0"));
        // Only the vertex count and bounds are settled now. The local Read captures GlbNumbers
        // alone, which keeps it usable after the JSON is disposed.
        return new Mesh(Read, places.Count, BoundsOf(corners)) { Name = name, BindPoses = binds };

        MeshData Read() => new()
        {
            Vertices = MirrorAll(places.Read<Vector3>()),
            Normals = MirrorAll(normals?.Read<Vector3>() ?? []),
            Uv = uv?.Read<Vector2>() ?? [],
            Rgba = colors?.ReadBytes() ?? [],
            Triangles = TurnRound(triangles?.ReadIntegers() ?? [.. Enumerable.Range(0, places.Count)]),
            Shares = joints == null && marks == null ? [] : ReadShares(places.Count, joints?.ReadBytes(), weights?.ReadBytes(), marks?.Read<Vector2>()),
        };
    }

    /// <summary>Returns the mesh's bounding box, or null if the file doesn't contain it.</summary>
    Bounds? BoundsOf(JsonElement corners)
    {
        var places = m_file.Accessors[corners.GetProperty("POSITION").GetInt32()];
        // Negating z swaps its limits: a range from -2 to 5 becomes -5 to 2.
        return Floats(places, "min") is [var left, var bottom, var back] && Floats(places, "max") is [var right, var top, var front]
            ? new Bounds(new(left, bottom, -front), new(right, top, -back))
            : null;
    }

    static Vector3[] MirrorAll(Vector3[] vectors)
    {
        // Changes the array in place, which is fine for the new array that GlbNumbers.Read
        // returns.
        for (int i = 0; i < vectors.Length; i++)
            vectors[i].Z = -vectors[i].Z;
        return vectors;
    }

    static int[] TurnRound(int[] triangles)
    {
        // Mirroring turns front faces into back faces; swapping two corners, (0, 1, 2) to (0, 2,
        // 1), undoes that.
        for (int i = 0; i + 2 < triangles.Length; i += 3)
            (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        return triangles;
    }

    /// <summary>Returns for each vertex its two bones with their weights, and the mark that gives it the player's hair, skin or iris colour.</summary>
    static BoneWeights[] ReadShares(int count, uint[]? joints, uint[]? weights, Vector2[]? marks)
    {
        var shares = new BoneWeights[count];
        for (int i = 0; i < count; i++)
        {
            uint joint = joints?[i] ?? 0, weight = weights?[i] ?? 255;
            // Only the two lowest bytes, the first two bones, are used. The first weight is
            // rescaled to their sum: 150 and 50 give 150 * 255 / 200, rounded to 191. Without
            // weights the first bone gets 255, and Math.Max avoids dividing by zero.
            uint first = weight & 255, sum = first + (weight >> 8 & 255);
            shares[i] = new BoneWeights((byte)joint, (byte)(joint >> 8), (byte)(marks?[i].X ?? 0), (byte)MathF.Round(first * 255f / Math.Max(sum, 1)));
        }
        return shares;
    }

    /// <summary>Returns the material at an index. Its name in the file selects the shader.</summary>
    Material ReadMaterial(int? place, bool skinned)
    {
        if (m_materials.TryGetValue(place ?? -1, out var known))
            return known;
        JsonElement? source = place is { } at ? m_paints[at] : null;
        string shader = source is { } named ? GlbFile.NameOf(named) : "";
        // A name that ShaderTable doesn't know, or no name, falls back to a shader chosen by
        // whether the mesh has a skin.
        if (ShaderTable.Known(shader) == null)
            shader = skinned ? "character" : "prop";
        var material = new Material(shader) { Name = $"{m_name} {shader}" };
        if (source is { } painted)
        {
            SetColor(material, "_PaintedColor1", ExtraOf(painted, "hair"));
            SetColor(material, "_PaintedColor2", ExtraOf(painted, "skin"));
            SetColor(material, "_PaintedColor3", ExtraOf(painted, "iris"));
        }
        return m_materials[place ?? -1] = material;
    }

    static void SetColor(Material material, string property, float[]? numbers)
    {
        // Sets the property only for exactly three numbers; an absent list leaves the material
        // untouched.
        if (numbers is [var r, var g, var b])
            material.Set(property, new Vector3(r, g, b));
    }
}
