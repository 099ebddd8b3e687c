using System.Text.RegularExpressions;

namespace Ardo.Ui;

// Each draw call has its own copy of the atlas material, because the render queue differs between panels.
public sealed partial class UICustomSpriteDrawCall
{
    const string PLAIN_SHADER = "Unlit/Transparent Colored";

    Material? m_material;
    Material? m_dynamicMat;
    Texture? m_texture;
    string? m_shader;
    int m_nRenderQueue = 3000;
    bool m_bRebuildMat = true;

    public Material? baseMaterial { get => m_material; set => Change(ref m_material, value); }

    public Material? dynamicMaterial => m_dynamicMat;

    public string? shader { get => m_shader; set => Change(ref m_shader, value); }

    public int RenderQueue { get => m_nRenderQueue; set => Change(ref m_nRenderQueue, value); }

    public Texture? mainTexture
    {
        get => m_texture;
        set
        {
            m_texture = value;
            if (value is not null) m_dynamicMat?.Set("_MainTex", value);
        }
    }

    /// <summary>Matches the parts of a shader's name that mark its clipping variants. Draw calls aren't clipped, so the plain shader is used.</summary>
    [GeneratedRegex(@"^Hidden/| [1-9]$| \((Soft|Texture)Clip\)")]
    private static partial Regex Clipping();

    void UpdateMaterials()
    {
        if (m_bRebuildMat || m_dynamicMat is null) RebuildMaterial();
        m_bRebuildMat = false;
        m_renderer?.SharedMaterial = m_dynamicMat!;
    }

    void RebuildMaterial()
    {
        m_dynamicMat = CreateMaterial();
        m_dynamicMat.Queue = m_nRenderQueue;
        mainTexture = m_texture;
    }

    Material CreateMaterial()
    {
        string name = Clipping().Replace((m_shader ?? m_material?.Shader ?? PLAIN_SHADER).Replace("GUI/Text Shader", "Unlit/Text"), "");
        if (!Material.HasShader(name)) name = PLAIN_SHADER;
        Material made = m_material is null ? new(name) : new(m_material) { Shader = name };
        made.Name = "[KUI] " + made.Name;
        return made;
    }

    void Change<T>(ref T field, T value)
    {
        m_bRebuildMat |= !EqualityComparer<T>.Default.Equals(field, value);
        field = value;
    }
}
