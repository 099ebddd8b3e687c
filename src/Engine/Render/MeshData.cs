namespace Ardo.Engine;

/// <summary>What a mesh's corners carry, and how they make triangles; <see cref="Mesh"/> tells what each array means.</summary>
sealed class MeshData
{
    public Vector3[] Vertices { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];
    public uint[] Rgba { get; set; } = [];
    public int[] Triangles { get; set; } = [];
    public BoneWeights[] Shares { get; set; } = [];
}
