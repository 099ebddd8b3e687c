namespace Ardo.Engine;

/// <summary>Collides with the front faces of a mesh; by default the mesh of the node's renderer.</summary>
public sealed class MeshCollider : Collider
{
    Mesh? m_mesh;

    public Mesh? Mesh
    {
        get => m_mesh ?? Node?.Get<MeshRenderer>()?.Mesh;
        set
        {
            m_mesh = value;
            Change();
        }
    }

    TriangleTree? Tree => Mesh is { } mesh ? TriangleTree.Of(mesh) : null;

    internal override bool Raycast(Ray ray, float length, out float distance)
    {
        distance = length;
        return Tree is { } tree && Matrix4x4.Invert(Node.WorldMatrix, out Matrix4x4 inverse)
            && tree.Meets(Vector3.Transform(ray.Origin, inverse), Vector3.TransformNormal(ray.Direction, inverse), ref distance);
    }

    internal override Vector3 Closest(Vector3 point) => Tree is { } tree ? Node.ToWorld(tree.Closest(Node.ToLocal(point))) : new(float.PositiveInfinity);

    // Light maps are projected onto the ground from above, so the coordinates follow from x and z.
    internal override Vector2 LightMapUv(Vector3 point)
    {
        if (Node.Get<Renderer>() is not { } renderer)
            return default;
        Vector4 place = renderer.LightMapScaleOffset == default ? Lighting.LightMapTransform : renderer.LightMapScaleOffset;
        return new(point.X * place.X + place.Z, point.Z * place.Y + place.W);
    }

    private protected override Bounds Measure() => Mesh is { } mesh ? mesh.Bounds.In(Node.WorldMatrix) : Bounds.Empty;
}
