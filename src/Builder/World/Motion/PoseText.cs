/*
 * Splits pose text into parts and words, and maps the position of each part's channel in the list
 * of names to a vector; the shorter overload uses Channel.Names.
 */
using System.Globalization;

namespace Ardo.Builder.World;

/// <summary>Reads poses as clip texts write them: "channel x y z; …", where missing numbers are 0.</summary>
public static class PoseText
{
    public static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    public static Dictionary<int, Vector3> Channels(string row) => Channels(row, Channel.Names);

    public static Dictionary<int, Vector3> Channels(string row, string[] names)
    {
        var result = new Dictionary<int, Vector3>();
        foreach (string part in row.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            int channel = Array.IndexOf(names, words[0]);
            if (channel < 0)
                throw new FormatException($"unknown channel {words[0]}");
            float At(int i) => i < words.Length ? Number(words[i]) : 0;
            // A channel left out has no entry, whereas one named without numbers gets a zero
            // vector.
            result[channel] = new(At(1), At(2), At(3));
        }
        return result;
    }
}
