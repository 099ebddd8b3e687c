/*
 * Makes a Model from a ".glb" asset through Model.Read, which gives null on failure.
 */
namespace Ardo.Engine;

sealed class ModelAssetReader() : AssetReader<Model>(".glb")
{
    protected override Model? Make(AssetFile file) => Model.Read(file.Name, file);
}
