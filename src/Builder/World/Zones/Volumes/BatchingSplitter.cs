namespace Ardo.Builder.World;

/// <summary>Groups the objects of a zone by material, and assigns those that are close together to the same volume.</summary>
/// <param name="log">Receives the names of objects without a mesh.</param>
public sealed class BatchingSplitter(TextWriter log)
{
    readonly Dictionary<string, WorldPropCombineVolumes> m_bathingObjects = [];

    public void Add(BatchingProp prop)
    {
        if (prop.VertexCount == 0)
            log.WriteLine($"[Mesh Missing]{prop.Name}");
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
