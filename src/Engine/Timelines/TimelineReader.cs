using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Ardo.Engine;

/// <summary>Reads ".timeline" files.</summary>
/// <remarks>
/// Each track is a line with its class, its name in quotes, and on=NODE if its target is a node below the TimelinePlayer. The track's clips follow in
/// indented lines: START-END in seconds, in=SECONDS and out=SECONDS for fading the weight, and the clip's own values. Overlapping clips are
/// blended. "length SECONDS" makes the timeline longer than its clips. "//" starts a comment.
/// </remarks>
sealed class TimelineReader() : AssetReader<Timeline>(".timeline")
{
    static readonly ConcurrentDictionary<string, Type?> s_known = new();

    protected override Timeline Make(AssetFile file) => Read(file.Text);

    /// <param name="wrong">Called with the number and the error of each invalid line. If null, the first error throws an exception.</param>
    public static Timeline Read(string text, Action<int, string>? wrong = null)
    {
        wrong ??= static (line, what) => throw new InvalidDataException($"Line {line}: {what}");
        List<TimelineTrack> tracks = [];
        List<TimelineClip>? clips = null;
        double length = 0;
        foreach ((int index, string raw) in text.Split('\n').Index())
        {
            string line = raw.Split("//")[0].TrimEnd();
            if (line.Length == 0)
                continue;
            List<string> words = Words(line);
            if (line[0] == ' ' && tracks.Count > 0)
            {
                // Clips of an unknown track are ignored.
                if (clips != null && ReadClip(tracks[^1], words, Wrong) is { } clip)
                {
                    clips.Add(clip);
                    length = Math.Max(length, clip.End);
                }
            }
            else if (words is ["length", var seconds])
                length = Math.Max(length, Number(seconds, Wrong));
            else if (TrackClass(words[0]) is { } kind)
            {
                TimelineTrack track = (TimelineTrack)Activator.CreateInstance(kind)!;
                track.Clips = clips = [];
                track.Name = words.Count > 1 ? words[1] : words[0];
                track.TargetName = words.Find(word => word.StartsWith("on=", StringComparison.Ordinal))?[3..] ?? "";
                tracks.Add(track);
            }
            else
            {
                clips = null;
                Wrong($"there is no track {words[0]}");
            }

            void Wrong(string what) => wrong(index + 1, what);
        }
        foreach (TimelineTrack track in tracks)
            BlendOverlaps(track.Clips);
        return new(tracks, length);
    }

    static TimelineClip? ReadClip(TimelineTrack track, List<string> words, Action<string> wrong)
    {
        TimelineClip clip = track.CreateClip();
        if (words[0].Split('-') is not [var start, var end])
        {
            wrong($"{words[0]} is no time: write START-END");
            return null;
        }
        (clip.Start, clip.End) = (Number(start, wrong), Number(end, wrong));
        object? template = clip.GetType().GetField("template")?.GetValue(clip);
        foreach (string word in words.Skip(1))
        {
            string[] pair = word.Split('=', 2);
            if (pair is ["in", var gain])
                clip.EaseIn = Number(gain, wrong);
            else if (pair is ["out", var loss])
                clip.EaseOut = Number(loss, wrong);
            else if (!Set(clip, pair) && (template == null || !Set(template, pair)))
                wrong($"{track.GetType().Name} has no \"{word}\"");
        }
        return clip;
    }

    static bool Set(object target, string[] pair)
    {
        if (pair.Length < 2 || TemplateValues.Setting(target.GetType(), pair[0]) is not { } setting
            || !TemplateValues.Read(pair[1], TemplateValues.TypeOf(setting), out object? value))
            return false;
        TemplateValues.Set(target, setting, value);
        return true;
    }

    static void BlendOverlaps(IReadOnlyList<TimelineClip> clips)
    {
        foreach (TimelineClip clip in clips)
            foreach (TimelineClip next in clips)
                if (next.Start > clip.Start && next.Start < clip.End && next.End > clip.End)
                    (clip.EaseOut, next.EaseIn) = (Math.Max(clip.EaseOut, clip.End - next.Start), Math.Max(next.EaseIn, clip.End - next.Start));
    }

    // Returns a track class by its name. Other classes can't be named, since timeline files may come from a download.
    static Type? TrackClass(string name) => s_known.GetOrAdd(name, static name =>
    {
        Assembly engine = typeof(TimelineTrack).Assembly;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly == engine || Array.Exists(assembly.GetReferencedAssemblies(), other => other.Name == engine.GetName().Name))
                foreach (Type type in assembly.GetTypes())
                    if (type.Name == name && !type.IsAbstract && type.IsSubclassOf(typeof(TimelineTrack)))
                        return type;
        return null;
    });

    // Splits a line at spaces outside quotes. Quotes can also follow "=".
    static List<string> Words(string line)
    {
        List<string> words = [];
        bool quoted = false, open = false;
        foreach (char sign in line)
        {
            if (sign == '"')
                quoted = !quoted;
            if (sign is ' ' or '\t' && !quoted)
            {
                open = false;
                continue;
            }
            if (!open)
                words.Add("");
            open = true;
            if (sign != '"')
                words[^1] += sign;
        }
        return words;
    }

    static double Number(string text, Action<string> wrong)
    {
        if (!double.TryParse(text, CultureInfo.InvariantCulture, out double number))
            wrong($"{text} is no number");
        return number;
    }
}
