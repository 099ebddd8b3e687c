/*
 * Base of components that draw one texture into another; overrides must accept null as the target.
 */
namespace Ardo.Engine;

public abstract class ImageEffect : Component { public abstract void Draw(Texture from, RenderTexture? to); }
