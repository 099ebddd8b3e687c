namespace Ardo.Engine;

sealed class DataAssetReader() : AssetReader<DataAsset>()
{
    /// <summary>Comes last, since it accepts every file that no other reader does.</summary>
    public override int Order => 1000;

    protected override DataAsset Make(AssetFile file) => new(file.Name, file.Bytes);
}
