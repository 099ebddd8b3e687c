namespace Ardo.Builder.World;

/// <summary>A thing that stands in a zone, as far as merging it with others needs to know it.</summary>
public sealed class BatchingProp(string material, int vertexCount, Vector3 position, Vector3 min, Vector3 max)
{
    public string Material => material;
    public int VertexCount => vertexCount;
    public Vector3 Position => position;

    /// <summary>The box around it and its place.</summary>
    public Vector3 Min { get; } = Vector3.Min(min, position);
    public Vector3 Max { get; } = Vector3.Max(max, position);

    /// <summary>Things of one material with the same index are merged.</summary>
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
            return new BatchingProp(prop.Surface, count, placedProp.Position, points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        })];
    }
}
