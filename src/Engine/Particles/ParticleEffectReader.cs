/*
 * Makes effects from the text of assets; an invalid line throws.
 */
namespace Ardo.Engine;

sealed class ParticleEffectReader() : AssetReader<ParticleEffect>(".particles")
{
    protected override ParticleEffect Make(AssetFile file) => ParticleEffect.Parse(file.Name, file.Text);
}
