namespace Ardo.World;

/// <summary>Moves two sets of waves over a water surface, and puts the surface on the layer "Water".</summary>
public sealed class ZanWater : Component
{
    const float SPEED_CONTROL = 0.01f;

    public Vector2 m_wave0Speed, m_wave1Speed;

    Vector2 m_wave0Offset, m_wave1Offset;
    Material? m_waterMaterial;

    protected override void OnEnabled() => (m_waterMaterial, Node.Layer) = (Node.Get<MeshRenderer>()?.Material, Layers.Index("Water"));

    protected override void Update()
    {
        m_wave0Offset += Clock.Delta * m_wave0Speed;
        m_wave1Offset += Clock.Delta * m_wave1Speed;
        m_waterMaterial?.Set("_WaveOffset", new Vector4(m_wave0Offset, m_wave1Offset.X, m_wave1Offset.Y) * SPEED_CONTROL);
    }
}
