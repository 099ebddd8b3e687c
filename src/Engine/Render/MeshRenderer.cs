namespace Ardo.Engine;

/// <summary>Draws a mesh at its node.</summary>
public class MeshRenderer : Renderer
{
    /// <summary>Distances in metres from which the lower levels of detail are used for buildings and plants.</summary>
    static readonly float[] s_distances = [13, 36, 70];

    /// <summary>An object's level of detail only changes after its distance has changed by more than this share.</summary>
    const float Moved = .08f;

    Bounds m_bounds;
    (float Distance, float Scale, bool Few) m_detail;
    (Mesh? Mesh, int Version, int Pose) m_measured;

    public Mesh? Mesh { get; set; }

    /// <summary>The lower levels of detail, the finest first.</summary>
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

    /// <summary>Returns the mesh for a level of detail; 0 is the finest. Levels beyond the last return the last.</summary>
    internal Mesh LodAt(int version) =>
        version == 0 || LodMeshes.Count == 0 ? Mesh! : LodMeshes[Math.Min(version, LodMeshes.Count) - 1];

    /// <summary>Returns the mesh to draw at a distance in metres.</summary>
    private protected virtual Mesh Version(CameraView view, float distance)
    {
        var box = Bounds;
        return Choose(distance * DetailScale(view, distance) - (box.Max - box.Min).Length() * .25f, s_distances);
    }

    /// <summary>
    /// Returns the scale for level-of-detail distances. It only follows the view's scale while the object's distance changes, so that a still image doesn't
    /// flicker.
    /// </summary>
    private protected float DetailScale(CameraView view, float distance)
    {
        if (!view.Settled || MathF.Abs(distance - m_detail.Distance) > m_detail.Distance * Moved || m_detail.Few != PictureQuality.LowDetailModels)
            m_detail = (distance, Coarser(view.DetailScale), PictureQuality.LowDetailModels);
        return m_detail.Scale;
    }

    /// <summary>Adjusts the scale by the player's quality setting. Characters also limit how far a slow machine can reduce their detail.</summary>
    private protected virtual float Coarser(float scale) => PictureQuality.LowDetailModels ? scale * 2 : scale;

    private protected Mesh Choose(float distance, float[] distances)
    {
        int version = 0;
        while (version < LodMeshes.Count && distance >= distances[version])
            version++;
        return LodAt(version);
    }
}
