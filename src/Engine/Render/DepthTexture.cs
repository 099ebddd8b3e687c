namespace Ardo.Engine;

/// <summary>The distances that a render texture keeps beside its colours.</summary>
sealed class DepthTexture(RenderTexture owner) : Texture(owner.Width, owner.Height)
{
    public RenderTexture Owner { get; } = owner;
}
