namespace Ardo.Ui;

/// <summary>Keeps particle systems below this node on the layer of the user interface.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIParticleLayerSetting : Component
{
    readonly List<ParticleSystem> m_childParticles = [];

    protected override void OnChildrenChanged()
    {
        m_childParticles.Clear();
        EngineFunc.GetComponentsInHierarchy(Node, m_childParticles);
    }

    protected override void Update()
    {
        foreach (ParticleSystem particles in m_childParticles)
            if (particles.Live() is not null) particles.Node.Layer = Layers.Index("UI");
    }
}
