namespace Ardo.Engine;

/// <summary>Shows a mesh that follows bones.</summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    /// <summary>Distances in metres from which simpler versions of people are good enough.</summary>
    static readonly float[] s_distances = [5.5f, 11, 21];

    /// <summary>Height of the people for whom the distances hold; larger units are seen from farther.</summary>
    const float UsualHeight = 1.95f;

    /// <summary>How far limbs reach out of the box around the mesh at rest.</summary>
    const float Reach = .35f;

    /// <summary>The cosine of a runner's lean, and a little more.</summary>
    const float Upright = .9f;

    Vector4[] m_rows = [];
    int m_pass = -1;
    Mesh? m_reachesOf;
    (int Bone, Vector3 Tip)[] m_reaches = [];

    /// <summary>In the order of the mesh's bind poses; a missing bone follows the renderer's node.</summary>
    public Node?[] Bones { get; set; } = [];

    /// <summary>Follows the bones of the same names below another root; a name that is missing there has none.</summary>
    public void BindTo(Node skeleton)
    {
        var found = new Dictionary<string, Node>();
        Collect(skeleton);
        Bones = [.. Bones.Select(bone => bone == null ? null : found.GetValueOrDefault(bone.Name))];

        void Collect(Node node)
        {
            found.TryAdd(node.Name, node);
            foreach (var child in node.Children)
                Collect(child);
        }
    }

    /// <summary>The bones that carry a part of the mesh: where each is, and the farthest point of what it carries.</summary>
    public IEnumerable<(Vector3 Root, Vector3 Tip)> Reaches()
    {
        if (Mesh is not { } mesh)
            yield break;
        if (m_reachesOf != mesh)
            (m_reachesOf, m_reaches) = (mesh, TipsOf(mesh));
        foreach (var (bone, tip) in m_reaches)
        {
            if (bone < Bones.Length && Bones[bone] is { Destroyed: false } node)
                yield return (node.Position, Vector3.Transform(tip, mesh.BindPoses[bone] * node.WorldMatrix));
        }

        static (int, Vector3)[] TipsOf(Mesh mesh) =>
        [
            .. mesh.Data.Shares.Zip(mesh.Vertices, (share, place) => (Bone: (int)share.First, Place: place)).GroupBy(c => c.Bone)
                .Select(part => (part.Key, part.MaxBy(c => Vector3.Transform(c.Place, mesh.BindPoses[part.Key]).LengthSquared()).Place)),
        ];
    }

    /// <summary>The mesh for the shadow: the simplest there is.</summary>
    internal Mesh? Farthest => LodMeshes.Count > 0 ? LodMeshes[^1] : Mesh;

    private protected override int PoseVersion => (Leader ?? Node).PoseVersion;

    /// <summary>The bone that the whole moves with.</summary>
    Node? Leader => Bones.Length > 0 ? Bones[0].Live() : null;

    /// <summary>Stands, runs or sits; whoever doesn't lies or flies.</summary>
    internal bool IsUpright => Leader is not { } leader || SpaceMath.Normalize(Vector3.TransformNormal(Vector3.UnitY, leader.WorldMatrix)).Y > Upright;

    /// <summary>Three rows of the matrix that places the mesh's corners in the world, for every bone.</summary>
    internal ReadOnlySpan<Vector4> BoneRows(int pass)
    {
        if (m_pass == pass || Mesh == null)
            return m_rows;
        m_pass = pass;
        var bind = Mesh.BindPoses;
        if (m_rows.Length != bind.Length * 3)
            m_rows = new Vector4[bind.Length * 3];
        for (int i = 0; i < bind.Length; i++)
        {
            var bone = i < Bones.Length ? Bones[i] : null;
            var m = bone is { Destroyed: false } ? bind[i] * bone.WorldMatrix : Node.WorldMatrix;
            m_rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            m_rows[i * 3 + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            m_rows[i * 3 + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
        return m_rows;
    }

    private protected override Bounds Measure(Mesh mesh)
    {
        var box = mesh.Bounds;
        var reach = (box.Max - box.Min) * Reach;
        box = new Bounds { Min = box.Min - reach, Max = box.Max + reach };
        return Leader is { } leader && mesh.BindPoses.Length > 0
            ? box.In(mesh.BindPoses[0] * leader.WorldMatrix)
            : box.In(Node.WorldMatrix);
    }

    /// <summary>Faces stay faces, however slow the machine is; only the player's own choice takes them away.</summary>
    private protected override float Coarser(float scale) => base.Coarser(MathF.Min(scale, 1));

    private protected override Mesh Version(CameraView view, float distance)
    {
        float seen = distance * view.LensScale * UsualHeight / MathF.Max(Mesh!.SkeletonHeight * Node.Scale.Y, .1f);
        var body = view.BodyOf(Leader ?? Node);
        if (body.Begins(view.Pass, seen))
        {
            view.Rank(body, Leader ?? Node);
            body.Choose(seen * DetailScale(view, distance), s_distances);
        }
        return LodAt(body.Version);
    }
}
