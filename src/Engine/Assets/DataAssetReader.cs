namespace Ardo.Engine;

sealed class DataAssetReader() : AssetReader<DataAsset>()
{
    protected override DataAsset Make(AssetFile file) => new(file.Name, file.Bytes);
}
