/*
 * Turns the "animations" list of a glTF file into AnimationClip objects in two stages. Read goes
 * through the JSON at once and collects one ClipCurve per channel that names a node, with its key
 * times but not its key values. The ReadTracks delegate later groups those curves by node name and
 * samples them through ReadTrack. By then the GlbFile may be disposed, so the delegate must rely
 * only on the curves, samples and length it captured, not on JSON elements.
 */
using System.Globalization;
using System.Text.Json;

namespace Ardo.Engine;

/// <summary>Reads the animation clips of a glTF file. A model has many clips but plays few, so the tracks of a clip are read when it is first played.</summary>
sealed class ClipReader(GlbFile file, string[] nodes)
{
    /// <summary>
    /// Key times by accessor index, so channels that share an "input" also share one array.
    /// </summary>
    readonly Dictionary<int, float[]> m_times = [];

    public AnimationClip[] Read() => [.. file.List("animations").Select(ReadClip)];

    AnimationClip ReadClip(JsonElement source)
    {
        var samplers = GlbFile.ListOf(source, "samplers");
        var curves = new List<ClipCurve>();
        foreach (var channel in GlbFile.ListOf(source, "channels"))
        {
            var target = channel.GetProperty("target");
            if (GlbFile.Number(target, "node") is { } node)
                curves.Add(ReadCurve(nodes[node], target.GetProperty("path").GetString()!, samplers[channel.GetProperty("sampler").GetInt32()]));
        }
        // Uses as many samples as the track with the most keys. With equal intervals no search for a key is needed during playback.
        int samples = Math.Max(2, curves.Max(curve => curve.Times.Length));
        // The clip lasts until the latest last key among its curves. With 31 keys as the maximum
        // and a length of 1, samples lie 1/30 apart.
        float length = curves.Max(curve => curve.Times[^1]);
        source.TryGetProperty("extras", out var extras);
        return new AnimationClip
        {
            Name = GlbFile.NameOf(source),
            Length = length,
            Samples = samples,
            Wrap = extras.ValueKind == JsonValueKind.Object && extras.TryGetProperty("loop", out var loop) && loop.GetBoolean() ? WrapMode.Loop : WrapMode.Once,
            Events = extras.ValueKind == JsonValueKind.Object ? [.. GlbFile.ListOf(extras, "events").Select(ReadEvent)] : [],
            ReadTracks = () => [.. curves.GroupBy(curve => curve.Node).Select(track => ReadTrack(track, samples, length))],
        };
    }

    ClipCurve ReadCurve(string node, string path, JsonElement sampler)
    {
        string way = sampler.TryGetProperty("interpolation", out var name) ? name.GetString()! : "LINEAR";
        // Other kinds are refused because ClipCurve can only hold a key or mix two neighbouring
        // ones.
        if (way is not ("LINEAR" or "STEP"))
            throw new InvalidDataException($"\"{way}\" curves aren't supported");
        int input = sampler.GetProperty("input").GetInt32();
        if (!m_times.TryGetValue(input, out var times))
            m_times[input] = times = file.Numbers(input).Read<float>();
        return new ClipCurve(node, path, times, file.Numbers(sampler.GetProperty("output").GetInt32()), way == "STEP");
    }

    /// <summary>Reads an event that is stored as the string "time method text".</summary>
    static ClipEvent ReadEvent(JsonElement source)
    {
        // The limit of 3 keeps spaces in the text: "0.5 Hit left foot" gives 0.5, "Hit" and "left
        // foot". An unreadable time becomes 0, and missing words become "".
        string[] words = (source.GetString() ?? "").Split(' ', 3);
        float.TryParse(words[0], CultureInfo.InvariantCulture, out float time);
        return new ClipEvent(time, words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "");
    }

    static ClipTrack ReadTrack(IGrouping<string, ClipCurve> curves, int samples, float length)
    {
        // Starts with the node name only. Paths without a case leave the track as it is, and
        // scales need no mirroring since negating z on both sides cancels out.
        var track = new ClipTrack(curves.Key);
        foreach (var curve in curves)
        {
            track = curve.Path switch
            {
                "rotation" => track with { Turns = curve.Sample<Quaternion>(samples, length, Quaternion.Slerp, ModelReader.Mirror) },
                "translation" => track with { Places = curve.Sample<Vector3>(samples, length, Vector3.Lerp, ModelReader.Mirror) },
                "scale" => track with { Scales = curve.Sample<Vector3>(samples, length, Vector3.Lerp, v => v) },
                _ => track,
            };
        }
        return track;
    }
}
