namespace Ardo.Engine;

/// <summary>Gives shaders access to the depth buffer of a render texture.</summary>
sealed class DepthTexture(RenderTexture owner) : Texture(owner.Width, owner.Height)
{
    public RenderTexture Owner { get; } = owner;
}
