namespace Ardo.Engine;

/// <summary>The table of an atlas; its picture lies beside it.</summary>
sealed class AtlasReader() : AssetReader<Atlas>(".atlas")
{
    protected override Atlas? Make(AssetFile file) =>
        file.Load<Texture>(Path.ChangeExtension(file.Path, ".png")) is { } texture ? new(file.Name, file.Text, texture) : null;
}
