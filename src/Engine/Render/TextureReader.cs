/*
 * Turns image assets into textures through Texture.Decode, which returns null for an unknown
 * format.
 */
namespace Ardo.Engine;

sealed class TextureReader() : AssetReader<Texture>(".png", ".tga", ".jpg")
{
    protected override Texture? Make(AssetFile file) => Texture.Decode(file.Name, file);
}
