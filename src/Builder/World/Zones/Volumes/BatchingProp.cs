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

    public static List<BatchingProp> Of(IEnumerable<Standing> all)
    {
        var counts = new Dictionary<string, int>();
        return [.. all.Select(standing =>
        {
            var thing = standing.Thing;
            if (!counts.TryGetValue(thing.Name, out int count))
                counts[thing.Name] = count = PackedMesh.Pack(thing.Near.Vertices).Sum(part => part.Vertices.Count);
            var transform = standing.Transform;
            Vector3[] points = [standing.Position, .. thing.Far.Vertices.Select(v => Vector3.Transform(v.Position, transform))];
            return new BatchingProp(thing.Surface, count, standing.Position, points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        })];
    }
}
