namespace Ardo.Engine;

/// <summary>Reads an atlas from its table. The texture is the PNG file of the same name.</summary>
sealed class AtlasReader() : AssetReader<Atlas>(".atlas")
{
    protected override Atlas? Make(AssetFile file) =>
        file.Load<Texture>(Path.ChangeExtension(file.Path, ".png")) is { } texture ? new(file.Name, file.Text, texture) : null;
}
