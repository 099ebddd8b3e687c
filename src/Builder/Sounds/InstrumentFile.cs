/*
 * Read passes each setting of a line to With, which returns a copy of the instrument with that
 * value changed. Settings that a line leaves out keep the defaults of Instrument, and if one is
 * repeated, the last counts. The error is created in advance for each word, so With and Number can
 * throw it without knowing the file and line.
 */
using System.Globalization;

namespace Ardo.Builder.Sounds;

/// <summary>Reads instruments. Each line is a name followed by values, like "partials=1:1,2:.4 decay=2".</summary>
public static class InstrumentFile
{
    public static Dictionary<string, Instrument> Read(string file)
    {
        var all = new Dictionary<string, Instrument>();
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            var instrument = new Instrument();
            foreach (string word in words.Skip(1))
                instrument = With(instrument, word.Split('='), new ContentError(file, line, $"{word} is no setting of an instrument, or its value no number"));
            // A name may occur only once: Add throws an ArgumentException for a second one.
            all.Add(words[0], instrument);
        }
        return all;
    }

    static Instrument With(Instrument it, string[] pair, ContentError error)
    {
        // This is tested first because the value is a list, not one number: 1:1,2:.4 gives ratio 1
        // with level 1 and ratio 2 with level .4.
        if (pair is ["partials", var partials])
            return it with { Partials = [.. partials.Split(',').Select(p => p.Split(':')).Select(p => (Number(p[0], error), Number(p[1], error)))] };
        // A word without "=", or with more than one, ends here with the error.
        float value = pair.Length == 2 ? Number(pair[1], error) : throw error;
        return pair[0] switch
        {
            "attack" => it with { Attack = value },
            "decay" => it with { Decay = value },
            "damp" => it with { Damp = value },
            "release" => it with { Release = value },
            "vibrato" => it with { Vibrato = value },
            "spread" => it with { Spread = value },
            "noise" => it with { Noise = value },
            "width" => it with { Width = value },
            "drop" => it with { Drop = value },
            "volume" => it with { Volume = value },
            "pan" => it with { Pan = value },
            "room" => it with { Room = value },
            _ => throw error,
        };
    }

    /// <summary>
    /// The invariant culture makes the point the decimal sign, whatever the language of the
    /// machine.
    /// </summary>
    static float Number(string text, ContentError error) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw error;
}
