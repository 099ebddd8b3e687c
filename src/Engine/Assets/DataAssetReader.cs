namespace Ardo.Engine;

sealed class DataAssetReader() : AssetReader<DataAsset>()
{
    /// <summary>It takes what no other reader wants.</summary>
    public override int Order => 1000;

    protected override DataAsset Make(AssetFile file) => new(file.Name, file.Bytes);
}
