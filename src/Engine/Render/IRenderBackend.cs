namespace Ardo.Engine;

/// <summary>Draws on the graphics card. Without a window there is no backend, and nothing is drawn.</summary>
interface IRenderBackend
{
    void Draw(CameraView view);

    Texture Read(RenderTexture texture);

    /// <summary>Draws a texture through a material into a target; null is the current camera's final target.</summary>
    void Copy(Texture from, RenderTexture? to, Material material);

    /// <summary>Removes textures from graphics memory that the last frame didn't draw. They are read from their files again when needed.</summary>
    void FreeUnused();
}
