namespace Ardo.Engine;

/// <summary>The vertex and index data of a <see cref="Mesh"/>. The mesh has properties of the same names, which explain the arrays.</summary>
sealed class MeshData
{
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];
    public uint[] Rgba { get; set; } = [];
    public int[] Triangles { get; set; } = [];
    public BoneWeights[] Shares { get; set; } = [];
}
