namespace Ardo.Engine;

/// <summary>
/// The vertex and index data of a <see cref="Mesh"/>, whose properties of the same names explain the arrays. Shares holds the bones of each vertex.
/// </summary>
sealed class MeshData
{
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];
    public uint[] Rgba { get; set; } = [];
    public int[] Triangles { get; set; } = [];
    public BoneWeights[] Shares { get; set; } = [];
}
