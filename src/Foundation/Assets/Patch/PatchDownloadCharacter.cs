namespace Ardo.Assets;

/// <summary>One slide of the patch window's carousel.</summary>
public sealed class PatchDownloadCharacter : Component
{
    public TextureWidget m_Texture = null!;
    public Label m_CharacterName = null!, m_CharacterDesc = null!;

    /// <summary>All of the slide: the picture is only as wide as whoever stands on it.</summary>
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
