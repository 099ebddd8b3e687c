namespace Ardo.Builder.World;

/// <summary>Groups the objects of a zone by material, and assigns those that are close together to the same volume.</summary>
public sealed class BatchingSplitter
{
    readonly Dictionary<string, WorldPropCombineVolumes> m_bathingObjects = [];

    public void Add(BatchingProp prop)
    {
        if (!m_bathingObjects.TryGetValue(prop.Material, out var root))
            m_bathingObjects[prop.Material] = root = new();
        root.Add(prop);
    }

    public void Build()
    {
        foreach (var root in m_bathingObjects.Values.Where(root => root.IsCombineTarget))
            root.Build();
    }
}
