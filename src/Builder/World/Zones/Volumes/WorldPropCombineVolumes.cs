namespace Ardo.Builder.World;

/// <summary>A box with the things in it, cut into smaller boxes until the meshes of each are few enough to become one.</summary>
public sealed partial class WorldPropCombineVolumes
{
    public const int SPLIT_VERT_COUNT = 32000;

    /// <summary>Metres from which a box has storeys.</summary>
    const float MULTY_LAYER_HEIGHT = 50;

    /// <summary>Things at one place are never parted, and an index has room for no more digits.</summary>
    const int MOST_SPLITS = 8;

    /// <summary>The share of a box's diagonal from which one side counts as much longer than the others.</summary>
    const float LONG_SIDE = .7853982f;

    /// <summary>Fewer things aren't worth merging.</summary>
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

    /// <param name="number">Its place among the boxes of its parent, from 1.</param>
    WorldPropCombineVolumes(WorldPropCombineVolumes parent, int number, Volume box, List<BatchingProp> props)
    {
        (m_parent, m_depth, m_localIndex) = (parent, parent.m_depth + 1, number * (int)Math.Pow(10, parent.m_depth));
        (m_volume, m_targetMeshFilters, m_totalVertCount) = (box, props, props.Sum(prop => prop.VertexCount));
    }

    public bool IsCombineTarget => m_targetMeshFilters.Count >= LEAST_PROPS;

    /// <summary>Its own digit of the index: tens for the first cut, hundreds for the second.</summary>
    public int LocalIndex => m_localIndex;

    /// <summary>What has no mesh, or fills a volume alone, is left out.</summary>
    public void Add(BatchingProp prop)
    {
        if (prop.VertexCount is 0 or >= SPLIT_VERT_COUNT)
            return;
        m_totalVertCount += prop.VertexCount;
        m_volume = new(Vector3.Min(m_volume.Min, prop.Min), Vector3.Max(m_volume.Max, prop.Max), m_volume.Type);
        m_targetMeshFilters.Add(prop);
    }

    public void Remove(BatchingProp prop) => m_targetMeshFilters.Remove(prop);

    /// <summary>Gives every thing the index of the smallest box that holds it.</summary>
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
