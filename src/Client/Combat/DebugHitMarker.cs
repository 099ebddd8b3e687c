namespace Ardo.Combat;

/// <summary>A transparent sphere or cube, one metre wide, that marks the area of a hit test for developers.</summary>
public sealed class DebugHitMarker : Component
{
    public bool m_bCube;
    public Color m_color = new(1, 0.2f, 0.15f, 0.3f);

    protected override void OnCreated()
    {
        MeshRenderer renderer = Node.GetOrAddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.CastsShadow) = (m_bCube ? SkillGuideMeshes.Cube() : SkillGuideMeshes.Ball(), new("shade"), false);
        renderer.Material.Set("_Color", m_color);
    }
}
