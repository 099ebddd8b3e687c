namespace Ardo.Builder.World;

/// <summary>Keyframes of several channels. Each row is "time ease channel x y z; …", where missing numbers are 0.</summary>
public sealed class Keyframes(string[] channels, float length, bool loop)
{
    readonly record struct Key(float Time, Vector3 Value, char Ease);

    readonly List<Key>[] keys = [.. channels.Select(_ => new List<Key>())];

    /// <summary>
    /// Reads the keyframes. All channels begin in the given stance. A loop ends as it begins; a last row without channels returns to the stance, and "to NAME"
    /// changes to another stance.
    /// </summary>
    public void Read(Dictionary<int, Vector3> start, IEnumerable<ContentLine> rows, Func<string, Dictionary<int, Vector3>> stance)
    {
        bool returns = false;
        foreach (var row in rows)
        {
            var (time, ease) = (row.Number(0), row.Word(1));
            if (ease is not ("s" or "i" or "o" or "b"))
                throw row.Error($"unknown ease \"{ease}\"; there are s, i, o and b");
            var words = row.Text.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            string rest = words.Length < 3 ? "" : words[2];
            returns = rest.Length == 0;
            try
            {
                var values = rest.StartsWith("to ", StringComparison.Ordinal) ? Whole(stance(rest[3..])) : PoseParser.Channels(rest, channels);
                foreach (var (channel, value) in values)
                    keys[channel].Add(new(time, value, ease[0]));
            }
            catch (FormatException fault)
            {
                throw row.Error(fault.Message);
            }
        }
        for (int channel = 0; channel < keys.Length; channel++)
            Complete(keys[channel], start.TryGetValue(channel, out var rest), rest, returns);
    }

    /// <summary>Gives the channels that are missing in the stance the value 0, so that they return to their rest position.</summary>
    Dictionary<int, Vector3> Whole(Dictionary<int, Vector3> stance)
    {
        for (int channel = 0; channel < keys.Length; channel++)
            stance.TryAdd(channel, Vector3.Zero);
        return stance;
    }

    void Complete(List<Key> channel, bool inStance, Vector3 rest, bool returns)
    {
        if (channel.Count == 0)
        {
            if (inStance)
                channel.Add(new(0, rest, 's'));
            return;
        }
        if (channel[0].Time > 0)
            channel.Insert(0, new(0, rest, 's'));
        if (channel[^1].Time < length - .001f && (returns || loop && channel.Count > 1))
            channel.Add(new(length, loop ? channel[0].Value : rest, 's'));
    }

    public Vector3 ValueAt(int channel, float time)
    {
        var own = keys[channel];
        if (own.Count == 0)
            return Vector3.Zero;
        int next = own.FindIndex(1, k => k.Time > time);
        if (next < 0)
            return own[^1].Value;
        var (from, to) = (own[next - 1], own[next]);
        return from.Value + (to.Value - from.Value) * Eased(to.Ease, (time - from.Time) / MathF.Max(1e-5f, to.Time - from.Time));
    }

    /// <summary>
    /// Returns the eased progress from the previous key: "s" eases in and out, "i" speeds up, "o" slows down, and "b" overshoots and comes back.
    /// </summary>
    static float Eased(char ease, float u) =>
        ease switch
        {
            's' => EaseInOut(u),
            'i' => u * u * u,
            'o' => 1 - (1 - u) * (1 - u) * (1 - u),
            _ => 1 + 2.2f * MathF.Pow(u - 1, 3) + 1.2f * (u - 1) * (u - 1),
        };
}
