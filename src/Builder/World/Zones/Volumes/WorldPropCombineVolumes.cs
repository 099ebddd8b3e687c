namespace Ardo.Builder.World;

/// <summary>
/// A box with the objects in it. It is split into smaller boxes until the objects of each have few enough vertices to be merged into one mesh.
/// </summary>
public sealed partial class WorldPropCombineVolumes
{
    public const int SPLIT_VERT_COUNT = 32000;

    /// <summary>Height in metres from which a box is also split vertically.</summary>
    const float MULTY_LAYER_HEIGHT = 50;

    /// <summary>
    /// Highest number of splits in a row. Objects at the same position can't be separated by splitting, and the index has no room for more digits.
    /// </summary>
    const int MOST_SPLITS = 8;

    /// <summary>If a side is longer than this share of the box's diagonal, the box is split only along this side.</summary>
    const float LONG_SIDE = .7853982f;

    /// <summary>Smallest number of objects whose meshes are merged. With fewer objects merging isn't worthwhile.</summary>
    const int LEAST_PROPS = 4;

    readonly List<BatchingProp> m_targetMeshFilters = [];
    readonly Dictionary<Volume.VolumeType, WorldPropCombineVolumes> m_childs = [];
    readonly WorldPropCombineVolumes? m_parent;
    readonly int m_depth = 1, m_localIndex = 1;

    Volume m_volume = new(new(float.MaxValue), new(float.MinValue), Volume.VolumeType.ROOT);
    int m_totalVertCount, m_volumeIndex;

    public WorldPropCombineVolumes()
    {
    }

    /// <param name="number">The index of the box among those of its parent, from 1.</param>
    WorldPropCombineVolumes(WorldPropCombineVolumes parent, int number, Volume box, List<BatchingProp> props)
    {
        (m_parent, m_depth, m_localIndex) = (parent, parent.m_depth + 1, number * (int)Math.Pow(10, parent.m_depth));
        (m_volume, m_targetMeshFilters, m_totalVertCount) = (box, props, props.Sum(prop => prop.VertexCount));
    }

    public bool IsCombineTarget => m_targetMeshFilters.Count >= LEAST_PROPS;

    /// <summary>The digit of this box in the index, multiplied by its decimal place: tens for the first split, hundreds for the second.</summary>
    public int LocalIndex => m_localIndex;

    /// <summary>Adds an object. Objects without a mesh, or with one that fills a volume alone, are ignored.</summary>
    public void Add(BatchingProp prop)
    {
        if (prop.VertexCount is 0 or >= SPLIT_VERT_COUNT)
            return;
        m_totalVertCount += prop.VertexCount;
        m_volume = new(Vector3.Min(m_volume.Min, prop.Min), Vector3.Max(m_volume.Max, prop.Max), m_volume.Type);
        m_targetMeshFilters.Add(prop);
    }

    public void Remove(BatchingProp prop) => m_targetMeshFilters.Remove(prop);

    /// <summary>Splits the box if necessary, and sets the index of each object to that of the smallest box around it.</summary>
    public void Build()
    {
        m_volumeIndex = LocalIndex + (m_parent?.m_volumeIndex ?? 0);
        if (m_totalVertCount > SPLIT_VERT_COUNT && m_depth <= MOST_SPLITS)
            Split();
        foreach (var child in m_childs.Values)
            child.Build();
        foreach (var prop in m_targetMeshFilters)
            prop.BatchingVolumeIndex = m_volumeIndex;
    }

    void Split()
    {
        var middle = Vector3.Zero;
        foreach (var prop in m_targetMeshFilters)
            middle += (prop.Min + prop.Max) / 2 * prop.VertexCount / m_totalVertCount;
        var boxes = new List<Volume>();
        m_volume.Split(ChooseSplit(), middle, boxes);
        foreach (var (i, box) in boxes.Index())
        {
            var inside = m_targetMeshFilters.FindAll(prop => box.IsContainsPosition(prop.Position));
            inside.ForEach(Remove);
            if (inside.Count > 0)
                m_childs[box.Type] = new(this, i + 1, box, inside);
        }
    }

    Volume.SplitType ChooseSplit() => Unit(new(m_volume.SizeX, m_volume.SizeY, m_volume.SizeZ)) switch
    {
        { X: >= LONG_SIDE } => Volume.SplitType.BINARY_AXIS_X,
        { Y: >= LONG_SIDE } => Volume.SplitType.BINARY_AXIS_Y,
        { Z: >= LONG_SIDE } => Volume.SplitType.BINARY_AXIS_Z,
        _ => m_volume.SizeY >= MULTY_LAYER_HEIGHT ? Volume.SplitType.OCT : Volume.SplitType.QUAD,
    };
}
