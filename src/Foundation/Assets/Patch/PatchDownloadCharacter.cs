namespace Ardo.Assets;

/// <summary>A page of the character slide show in the patch window.</summary>
public sealed class PatchDownloadCharacter : Component
{
    public TextureWidget m_Texture = null!;
    public Label m_CharacterName = null!, m_CharacterDesc = null!;

    /// <summary>Size of the whole page. The texture itself is only as wide as the character in it.</summary>
    public Vector2 Size => Node.Get<Widget>() is { } slide ? new(slide.Width, slide.Height) : new(m_Texture.Width, m_Texture.Height);
    public Vector3 Position { get => Node.LocalPosition; set => Node.LocalPosition = value; }

    public void Set(string texName, string name, string desc, Vector3 position)
    {
        m_Texture.mainTexture = BuiltInAssets.Load<Texture>(texName);
        m_CharacterName.Text = name;
        m_CharacterDesc.Text = desc;
        Position = position;
    }
}
