namespace Ardo.Ui;

/// <summary>Stores two scales in a template; has no behaviour.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIParticleInverseUIRootScale : Component
{
    public Vector3 m_origScale = Vector3.One;
    public Vector3 m_uiRootScale = Vector3.One;
}
