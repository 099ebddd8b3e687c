namespace Ardo.Ui;

/// <summary>Holds an atlas and a material of a template.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIAtlasRemattchShader : Component
{
    public Atlas? m_atlas;
    public Material? m_testMaterial;
}
