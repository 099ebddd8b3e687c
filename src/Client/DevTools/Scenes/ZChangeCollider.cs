/*
 * OnCreated adds both colliders to the node, and setCollider enables one and disables the other.
 * changeMeshCollider swaps the mesh without enabling its collider, so a swap made while the box is
 * on takes effect later. Original and m_SimpleMesh must be set before it is called.
 */
namespace Ardo.DevTools;

/// <summary>A rotating object whose collider can be its mesh, a simplified mesh or a box.</summary>
public sealed class ZChangeCollider : Component
{
    const float TURN = 90;

    BoxCollider m_BoxCollider = null!;
    MeshCollider m_MeshCollider = null!;

    public Mesh? Original { get; set; }

    public Mesh? m_SimpleMesh { get; set; }

    public void changeMeshCollider(bool simpleMesh) => m_MeshCollider.Mesh = simpleMesh ? m_SimpleMesh : Original;

    public void setCollider(bool isBoxCollider) => (m_BoxCollider.Enabled, m_MeshCollider.Enabled) = (isBoxCollider, !isBoxCollider);

    protected override void OnCreated() => (m_BoxCollider, m_MeshCollider) = (Node.Add<BoxCollider>(), Node.Add<MeshCollider>());

    protected override void Update() => Node.LocalRotation *= SpaceMath.Euler(0, TURN * Clock.Delta, 0);
}
