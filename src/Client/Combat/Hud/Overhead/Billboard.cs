using Ardo.World;

namespace Ardo.Combat;

/// <summary>Draws one cell of a sprite sheet in the world. The material of the mesh renderer on the same node has the sheet.</summary>
public sealed class Billboard : Component
{
    const float LEAST_SIZE = 0.01f;

    /// <summary>The lower left corner for each <see cref="eAlign"/>, as a fraction of the size.</summary>
    static readonly Vector2[] s_corners =
        [new(-0.5f, -0.5f), new(-1, -0.5f), new(0, -0.5f), new(-0.5f, -1), new(-0.5f, 0), new(-1, 0), new(0, 0), new(-1, -1), new(0, -1)];

    public eAlign m_eAlign;

    /// <summary>Whether the quad turns to the camera about the vertical axis.</summary>
    public bool m_LookCamera = true;

    public float m_Width = 1, m_Height = 1;

    /// <summary>Rows and columns of the sprite sheet.</summary>
    public int m_Row = 1, m_Col = 1;

    /// <summary>The first cell to be shown. Cells are numbered from left to right and then downwards.</summary>
    public int m_StartIndex;

    readonly Mesh m_mesh = new() { Triangles = [0, 2, 1, 2, 3, 1] };

    public enum eAlign
    {
        Center = 0,
        Left = 1,
        Right = 2,
        Top = 3,
        Bottom = 4,
        LeftTop = 5,
        RightTop = 6,
        LeftBottom = 7,
        RightBotrtom = 8,
    }

    public int Index { get; private set; }

    public int Max => m_Row * m_Col;

    public float Width => m_Width;

    public float Height => m_Height;

    /// <summary>Turns a node towards the camera about the vertical axis. Directly above or below the camera, the node keeps its rotation.</summary>
    internal static void TurnToCamera(Node node)
    {
        if (CameraHandler.Instance?.MainCamera is not { Node.Position: var eye }) return;
        Vector3 way = (node.Position - eye) with { Y = 0 };
        if (way != Vector3.Zero) node.Rotation = SpaceMath.Euler(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }

    public void SetAlign(eAlign alignment)
    {
        m_eAlign = alignment;
        UpdateVertices();
    }

    public void SetWidth(float width) => SetDimention(width, m_Height);

    public void SetHeight(float height) => SetDimention(m_Width, height);

    public void SetDimention(float width, float height)
    {
        (m_Width, m_Height) = (Math.Max(LEAST_SIZE, width), Math.Max(LEAST_SIZE, height));
        UpdateVertices();
    }

    public void SetIndex(int cell)
    {
        Index = Math.Abs(cell % Max);
        UpdateUvs();
    }

    protected override void OnCreated()
    {
        Node.GetOrAddComponent<MeshRenderer>().Mesh = m_mesh;
        SetIndex(m_StartIndex);
        UpdateVertices();
    }

    protected override void LateStep()
    {
        if (m_LookCamera) TurnToCamera(Node);
    }

    void UpdateVertices()
    {
        if ((uint)m_eAlign >= s_corners.Length) return;
        Vector2 size = new(m_Width, m_Height), from = s_corners[(int)m_eAlign] * size, to = from + size;
        m_mesh.Vertices = [new(from, 0), new(to.X, from.Y, 0), new(from.X, to.Y, 0), new(to, 0)];
    }

    void UpdateUvs()
    {
        Vector2 cell = new(1f / m_Col, 1f / m_Row), from = new Vector2(Index % m_Col, m_Row - (Index / m_Col) - 1) * cell, to = from + cell;
        m_mesh.Uv = [from, new(to.X, from.Y), new(from.X, to.Y), to];
    }
}
