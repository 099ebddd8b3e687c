/*
 * Turns sound files into clips, lower-casing the extension because SoundLength.Of matches it
 * exactly.
 */
namespace Ardo.Engine;

sealed class AudioClipReader() : AssetReader<AudioClip>(".wav", ".ogg", ".mp3")
{
    protected override AudioClip Make(AssetFile file) => new(file.Name, Path.GetExtension(file.Path).ToLowerInvariant(), file);
}
