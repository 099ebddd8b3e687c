namespace Ardo.Engine;

/// <summary>What turns the engine's pictures into pixels; without a window there is none.</summary>
interface IRenderBackend
{
    void Draw(CameraView view);

    Texture Read(RenderTexture texture);

    /// <summary>Draws a picture through a material; without a target to where the present camera's picture goes.</summary>
    void Copy(Texture from, RenderTexture? to, Material material);

    /// <summary>Lets go of pictures that the last frame didn't show; they are read again when one does.</summary>
    void FreeUnused();
}
