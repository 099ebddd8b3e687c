namespace Ardo.Engine;

/// <summary>A post-processing effect on the image of the camera on the same node. It comes after the effects in <see cref="Camera.Effects"/>.</summary>
public abstract class ImageEffect : Component
{
    /// <summary>Draws the image so far into a target; null is the camera's final target.</summary>
    public abstract void Draw(Texture from, RenderTexture? to);

    /// <summary>Draws a texture through a material, which reads it as "_MainTex".</summary>
    protected static void Copy(Texture from, RenderTexture? to, Material material) => App.System<RenderScene>().Screen?.Copy(from, to, material);
}
