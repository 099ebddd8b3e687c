using System.Globalization;

namespace Ardo.Engine;

/// <summary>Reads a film from its "film.movie" file.</summary>
/// <remarks>Each line is "SECONDS PICTURE" (in order of time), "SECONDS end" or "sound FILE". Names are without extension and relative to the film's folder; a
/// name that begins with "/" is a full asset key.</remarks>
sealed class MovieReader() : AssetReader<Movie>(".movie")
{
    protected override Movie Make(AssetFile file)
    {
        string folder = file.Path[..(file.Path.LastIndexOf('/') + 1)];
        List<(float, Texture)> pictures = [];
        AudioClip? sound = null;
        float length = 0;
        foreach (string line in file.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var first, var second])
                throw new InvalidDataException($"\"{line}\" is neither a picture nor a sound");
            if (first == "sound")
            {
                sound = file.Load<AudioClip>(Key(second));
                continue;
            }
            length = float.Parse(first, CultureInfo.InvariantCulture);
            if (second != "end" && file.Load<Texture>(Key(second)) is { } picture)
                pictures.Add((length, picture));
        }
        return new(pictures, sound, Math.Max(length, sound?.Length ?? 0));

        string Key(string name) => name[0] == '/' ? name[1..] : folder + name;
    }
}
