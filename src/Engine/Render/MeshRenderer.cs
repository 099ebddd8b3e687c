namespace Ardo.Engine;

/// <summary>Shows a mesh at the place of its node.</summary>
public class MeshRenderer : Renderer
{
    /// <summary>Distances in metres from which simpler versions of buildings and plants are good enough.</summary>
    static readonly float[] s_distances = [13, 36, 70];

    /// <summary>A thing that comes nearer or goes farther by this share may change its details.</summary>
    const float Moved = .08f;

    Bounds m_bounds;
    (float Distance, float Scale, bool Few) m_detail;
    (Mesh? Mesh, int Version, int Pose) m_measured;

    public Mesh? Mesh { get; set; }

    /// <summary>The same thing with fewer triangles, for larger distances.</summary>
    public IReadOnlyList<Mesh> LodMeshes { get; set; } = [];

    public override Bounds Bounds
    {
        get
        {
            var now = (Mesh, Mesh?.Version ?? 0, PoseVersion);
            if (m_measured != now)
                (m_measured, m_bounds) = (now, Mesh == null ? new Bounds { Min = Node.Position, Max = Node.Position } : Measure(Mesh));
            return m_bounds;
        }
    }

    private protected virtual int PoseVersion => Node.PoseVersion;

    private protected virtual Bounds Measure(Mesh mesh) => mesh.Bounds.In(Node.WorldMatrix);

    internal override void Collect(CameraView view, DrawList list, float distance)
    {
        if (Mesh != null)
            list.Add(ItemAt(view, distance));
    }

    internal DrawItem ItemAt(CameraView view, float distance) => new(this, Version(view, distance), SharedMaterial, distance);

    /// <summary>0 is the nearest; beyond its last one that one stays.</summary>
    internal Mesh LodAt(int version) =>
        version == 0 || LodMeshes.Count == 0 ? Mesh! : LodMeshes[Math.Min(version, LodMeshes.Count) - 1];

    /// <summary>The mesh for a distance.</summary>
    private protected virtual Mesh Version(CameraView view, float distance)
    {
        var box = Bounds;
        return Choose(distance * DetailScale(view, distance) - (box.Max - box.Min).Length() * .25f, s_distances);
    }

    /// <summary>Follows that of the view only while the thing moves before the camera, so that a still picture stays as it is.</summary>
    private protected float DetailScale(CameraView view, float distance)
    {
        if (!view.Settled || MathF.Abs(distance - m_detail.Distance) > m_detail.Distance * Moved || m_detail.Few != PictureQuality.FewDetails)
            m_detail = (distance, Coarser(view.DetailScale), PictureQuality.FewDetails);
        return m_detail.Scale;
    }

    /// <summary>What things may lose at most by the player's choice and a slow machine.</summary>
    private protected virtual float Coarser(float scale) => PictureQuality.FewDetails ? scale * 2 : scale;

    private protected Mesh Choose(float distance, float[] distances)
    {
        int version = 0;
        while (version < LodMeshes.Count && distance >= distances[version])
            version++;
        return LodAt(version);
    }
}
