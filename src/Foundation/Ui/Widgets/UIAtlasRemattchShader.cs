namespace Ardo.Ui;

/// <summary>Stores an atlas and a material in a template; has no behaviour.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIAtlasRemattchShader : Component
{
    public Atlas? m_atlas;
    public Material? m_testMaterial;
}
