namespace Ardo.Builder.World;

/// <summary>A movement from rows of keys: "time ease channel x y z; …".</summary>
public sealed class KeyedMovement : Movement
{
    readonly record struct Key(float Time, Vector3 Value, char Ease);

    readonly List<Key>[] keys = [.. Enumerable.Range(0, Channel.Count).Select(_ => new List<Key>())];

    /// <summary>Small movements that are added to the pose, with the pose round which they go.</summary>
    public (Movement Movement, Vector3[] Start)? Breath { get; init; }

    /// <summary>
    /// A movement starts in its stance. A loop ends as it began; a last row without channels returns to the stance,
    /// and "to NAME" goes to another one.
    /// </summary>
    public KeyedMovement Read(Dictionary<int, Vector3> start, IEnumerable<string> rows, Func<string, Dictionary<int, Vector3>> stance)
    {
        bool returns = false;
        foreach (string row in rows)
        {
            var words = row.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            returns = words.Length < 3;
            var values = returns ? [] : words[2].StartsWith("to ", StringComparison.Ordinal) ? stance(words[2][3..]) : PoseText.Channels(words[2]);
            if (!returns && words[2].StartsWith("to ", StringComparison.Ordinal))
                Release(values);
            foreach (var (channel, value) in values)
                keys[channel].Add(new(PoseText.Number(words[0]), value, words[1][0]));
        }
        for (int channel = 0; channel < Channel.Count; channel++)
            Complete(keys[channel], start.TryGetValue(channel, out var rest), rest, returns);
        return this;
    }

    /// <summary>What moved before and has no place in the next stance goes back to nothing.</summary>
    static void Release(Dictionary<int, Vector3> stance)
    {
        for (int channel = 0; channel < Channel.Count; channel++)
            stance.TryAdd(channel, Vector3.Zero);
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
        if (channel[^1].Time < Length - .001f && (returns || Loop && channel.Count > 1))
            channel.Add(new(Length, Loop ? channel[0].Value : rest, 's'));
    }

    public override Vector3[] PoseAt(float time)
    {
        var pose = new Vector3[Channel.Count];
        for (int i = 0; i < Channel.Count; i++)
        {
            float t = time - Channel.Delays[i];
            pose[i] = ValueAt(keys[i], Loop ? t - MathF.Floor(t / Length) * Length : Math.Clamp(t, 0, Length));
        }
        if (Breath is var (breath, start))
        {
            var breathing = breath.PoseAt(time);
            for (int i = 0; i < Channel.Count; i++)
                pose[i] += breathing[i] - start[i];
        }
        return pose;
    }

    static Vector3 ValueAt(List<Key> channel, float time)
    {
        if (channel.Count == 0)
            return Vector3.Zero;
        int next = channel.FindIndex(1, k => k.Time > time);
        if (next < 0)
            return channel[^1].Value;
        var (from, to) = (channel[next - 1], channel[next]);
        return from.Value + (to.Value - from.Value) * Eased(to.Ease, (time - from.Time) / MathF.Max(1e-5f, to.Time - from.Time));
    }

    /// <summary>How a key is reached: smooth, in (speeding up), out (slowing down), or b, a little beyond and back.</summary>
    static float Eased(char ease, float u) =>
        ease switch
        {
            's' => u * u * (3 - 2 * u),
            'i' => u * u * u,
            'o' => 1 - (1 - u) * (1 - u) * (1 - u),
            'b' => 1 + 2.2f * MathF.Pow(u - 1, 3) + 1.2f * (u - 1) * (u - 1),
            _ => throw new FormatException($"unknown ease {ease}"),
        };
}
