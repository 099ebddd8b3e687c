namespace Ardo.Engine;

/// <summary>Draws a mesh that bones move.</summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    /// <summary>Distances in metres from which the lower levels of detail are used for a character of <see cref="UsualHeight"/>.</summary>
    static readonly float[] s_distances = [5.5f, 11, 21];

    /// <summary>The character height in metres for which s_distances holds. Larger characters keep their details farther away.</summary>
    const float UsualHeight = 1.95f;

    /// <summary>Share of its size by which the rest pose's bounding box is extended on each side, since limbs move out of it.</summary>
    const float Reach = .35f;

    /// <summary>The smallest vertical part of the root bone's up direction that still counts as upright; a running character leans a little.</summary>
    const float Upright = .9f;

    Vector4[] m_rows = [];
    int m_pass = -1;
    Mesh? m_reachesOf;
    (int Bone, Vector3 Tip)[] m_reaches = [];

    /// <summary>The bones in the order of the mesh's bind poses. A null entry follows the renderer's node.</summary>
    public Node?[] Bones { get; set; } = [];

    /// <summary>Replaces the bones by those of the same name below another node, or by null if there is none.</summary>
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

    /// <summary>For each bone that moves a part of the mesh, returns the bone's position and the farthest point of that part.</summary>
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

    /// <summary>The lowest level of detail, which is used for the shadow.</summary>
    internal Mesh? Farthest => LodMeshes.Count > 0 ? LodMeshes[^1] : Mesh;

    private protected override int PoseVersion => (Leader ?? Node).PoseVersion;

    /// <summary>The root bone, or null if there are no bones.</summary>
    Node? Leader => Bones.Length > 0 ? Bones[0].Live() : null;

    /// <summary>Whether the character stands, runs or sits; false while it lies on the ground or is thrown through the air.</summary>
    internal bool IsUpright => Leader is not { } leader || SpaceMath.Normalize(Vector3.TransformNormal(Vector3.UnitY, leader.WorldMatrix)).Y > Upright;

    /// <summary>
    /// Returns for each bone the first three columns of the matrix that transforms the mesh's vertices to world space. Shaders use them as rows.
    /// </summary>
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

    /// <summary>Limits the scale to 1, so that a slow machine doesn't make faces coarse. Only the player's quality setting can do that.</summary>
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
