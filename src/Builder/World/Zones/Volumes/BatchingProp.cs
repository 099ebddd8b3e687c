namespace Ardo.Builder.World;

/// <summary>An object in a zone, with the data that decides with which other objects its mesh is merged.</summary>
public sealed class BatchingProp(string name, string material, int vertexCount, Vector3 position, Vector3 min, Vector3 max)
{
    public string Name => name;
    public string Material => material;
    public int VertexCount => vertexCount;
    public Vector3 Position => position;

    /// <summary>The bounding box of the object, which includes its position.</summary>
    public Vector3 Min { get; } = Vector3.Min(min, position);
    public Vector3 Max { get; } = Vector3.Max(max, position);

    /// <summary>Objects with the same material and the same index are merged.</summary>
    public int BatchingVolumeIndex { get; set; } = 1;

    public static List<BatchingProp> Of(IEnumerable<PlacedProp> all)
    {
        var counts = new Dictionary<string, int>();
        return [.. all.Select(placedProp =>
        {
            var prop = placedProp.Thing;
            if (!counts.TryGetValue(prop.Name, out int count))
                counts[prop.Name] = count = IndexedMesh.Pack(prop.Near.Vertices).Sum(part => part.Vertices.Count);
            var transform = placedProp.Transform;
            Vector3[] points = [placedProp.Position, .. prop.Far.Vertices.Select(v => Vector3.Transform(v.Position, transform))];
            return new BatchingProp(
                prop.Name, prop.Surface, count, placedProp.Position, points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        })];
    }
}
