namespace Ardo.Engine;

/// <summary>What turns the engine's pictures into pixels; without a window there is none.</summary>
interface IScreen
{
    void Draw(CameraView view);

    Texture Read(RenderTexture texture);
}
