/*
 * Turns a line of pose text into a dictionary from channel index to vector. The ContentLine
 * overload passes its text to the string overload and rethrows format errors through the line; the
 * string overload reads its numbers with Number.
 */
using System.Globalization;

namespace Ardo.Builder.World;

/// <summary>Parses poses in clip files: "channel x y z; …", where missing numbers are 0.</summary>
public static class PoseParser
{
    public static float Number(string word) => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
        : throw new FormatException($"\"{word}\" is no number; a fraction has a point, such as 1.5, and blanks stand between numbers");

    /// <summary>Returns the pose in a line of a file.</summary>
    public static Dictionary<int, Vector3> Channels(ContentLine row, string[] names)
    {
        try
        {
            return Channels(row.Text, names);
        }
        catch (FormatException fault)
        {
            throw row.Error(fault.Message);
        }
    }

    public static Dictionary<int, Vector3> Channels(string row, string[] names)
    {
        var result = new Dictionary<int, Vector3>();
        // Blank parts are dropped, so a trailing semicolon adds no channel and words[0] exists
        // below.
        foreach (string part in row.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            int channel = Array.IndexOf(names, words[0]);
            if (channel < 0)
                throw new FormatException($"unknown channel \"{words[0]}\"; there are {string.Join(", ", names)}");
            float At(int i) => i < words.Length ? Number(words[i]) : 0;
            // "sp 5" gives (5, 0, 0). A channel named twice keeps its last values, and words after
            // the third number are ignored unread.
            result[channel] = new(At(1), At(2), At(3));
        }
        return result;
    }
}
