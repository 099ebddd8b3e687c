namespace Ardo.World;

/// <summary>Keeps a model on a layer, whatever layer other code gives it. Its particles are left out.</summary>
public sealed class FixedLayer : Component
{
    public int m_fixedLayer;

    Renderer[] m_modelRenderers = [];

    public void SetLayer(int layer)
    {
        m_fixedLayer = layer;
        LateStep();
    }

    protected override void OnEnabled()
    {
        m_modelRenderers = [.. Node.GetAll<Renderer>(below: true, inactive: true).Where(renderer => renderer is not ParticleRenderer)];
        LateStep();
    }

    protected override void LateStep()
    {
        foreach (Renderer renderer in m_modelRenderers) renderer.Live()?.Node.Layer = m_fixedLayer;
    }
}
