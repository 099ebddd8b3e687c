namespace Ardo.Engine;

/// <summary>Changes the finished picture of the camera on its node, after the camera's own effects.</summary>
public abstract class ImageEffect : Component
{
    /// <summary>Draws the picture so far into a target; null is where the camera's picture goes in the end.</summary>
    public abstract void Draw(Texture from, RenderTexture? to);

    /// <summary>Draws a picture through a material, which finds it as "_MainTex".</summary>
    protected static void Copy(Texture from, RenderTexture? to, Material material) => App.System<RenderScene>().Screen?.Copy(from, to, material);
}
