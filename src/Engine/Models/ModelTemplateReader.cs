/*
 * Makes a node template from a ".glb" asset by loading the same path as a Model; without a model
 * the result is null.
 */
namespace Ardo.Engine;

sealed class ModelTemplateReader() : AssetReader<Node>(".glb")
{
    protected override Node? Make(AssetFile file) => file.Load<Model>(file.Path)?.CreateTemplate();
}
