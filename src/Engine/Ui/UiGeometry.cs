namespace Ardo.Engine;

/// <summary>The quads of a widget, in its own local space and in that of another node that draws them.</summary>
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

    /// <summary>Transforms the vertices from the local space of one node to that of another.</summary>
    public void Place(Node from, Node to)
    {
        m_placed.Clear();
        foreach (Vector3 corner in Vertices)
            m_placed.Add(to.ToLocal(from.ToWorld(corner)));
    }

    /// <summary>Adds the quads to the lists, with the vertices that the last <see cref="Place"/> has transformed.</summary>
    public void WriteTo(List<Vector3> vertices, List<Vector2> uvs, List<Color> colors)
    {
        if (m_placed.Count != Uvs.Count)
            return;
        vertices.AddRange(m_placed);
        uvs.AddRange(Uvs);
        colors.AddRange(Colors);
    }
}
