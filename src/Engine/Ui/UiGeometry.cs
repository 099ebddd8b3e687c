namespace Ardo.Engine;

/// <summary>The quads of one picture: as they were filled, and as they lie in the space of what draws them.</summary>
public sealed class UiGeometry
{
    readonly List<Vector3> m_placed = [];

    public List<Vector3> Vertices { get; } = [];

    public List<Vector2> Uvs { get; } = [];

    public List<Color> Colors { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Uvs.Clear();
        Colors.Clear();
        m_placed.Clear();
    }

    /// <summary>Brings the corners from the space of one object into that of another.</summary>
    public void Place(Node from, Node to)
    {
        m_placed.Clear();
        foreach (Vector3 corner in Vertices)
            m_placed.Add(to.ToLocal(from.ToWorld(corner)));
    }

    /// <summary>Adds the quads as they were placed last.</summary>
    public void WriteTo(List<Vector3> vertices, List<Vector2> uvs, List<Color> colors)
    {
        if (m_placed.Count != Uvs.Count)
            return;
        vertices.AddRange(m_placed);
        uvs.AddRange(Uvs);
        colors.AddRange(Colors);
    }
}
