using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Ardo.Engine;

/// <summary>Reads ".timeline" files.</summary>
/// <remarks>
/// A track a line: its class, its name in quotes and, where the target lies below the player, on=OBJECT. Its clips follow, indented:
/// START-END in seconds, then in=SECONDS and out=SECONDS for its weight, and the clip's own values. Clips that overlap blend over.
/// "length SECONDS" at the left edge makes the whole longer than its clips; "//" starts a comment.
/// </remarks>
sealed class TimelineReader() : AssetReader<Timeline>(".timeline")
{
    static readonly ConcurrentDictionary<string, Type> s_known = new();

    protected override Timeline Make(AssetFile file) => Read(file.Text);

    public static Timeline Read(string text)
    {
        List<TimelineTrack> tracks = [];
        List<TimelineClip> clips = [];
        double length = 0;
        foreach (string line in text.Split('\n').Select(line => line.Split("//")[0].TrimEnd()).Where(line => line.Length > 0))
        {
            List<string> words = Words(line);
            if (line[0] == ' ' && tracks.Count > 0)
            {
                clips.Add(ReadClip(tracks[^1], words));
                length = Math.Max(length, clips[^1].End);
            }
            else if (words is ["length", var seconds])
                length = Math.Max(length, Number(seconds));
            else
            {
                TimelineTrack track = (TimelineTrack)Activator.CreateInstance(TrackClass(words[0]))!;
                track.Clips = clips = [];
                track.Name = words.Count > 1 ? words[1] : words[0];
                track.TargetName = words.Find(word => word.StartsWith("on=", StringComparison.Ordinal))?[3..] ?? "";
                tracks.Add(track);
            }
        }
        foreach (TimelineTrack track in tracks)
            BlendOverlaps(track.Clips);
        return new(tracks, length);
    }

    static TimelineClip ReadClip(TimelineTrack track, List<string> words)
    {
        TimelineClip clip = track.CreateClip();
        string[] times = words[0].Split('-');
        (clip.Start, clip.End) = (Number(times[0]), Number(times[1]));
        object? template = clip.GetType().GetField("template")?.GetValue(clip);
        foreach (string word in words.Skip(1))
        {
            string[] pair = word.Split('=', 2);
            if (pair[0] == "in")
                clip.EaseIn = Number(pair[1]);
            else if (pair[0] == "out")
                clip.EaseOut = Number(pair[1]);
            else if (!Set(clip, pair) && (template == null || !Set(template, pair)))
                throw new InvalidDataException($"{clip.GetType().Name} has no \"{word}\"");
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

    // Files come from outside: only classes of tracks can be named.
    static Type TrackClass(string name) => s_known.GetOrAdd(name, static name =>
    {
        Assembly engine = typeof(TimelineTrack).Assembly;
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly == engine || Array.Exists(assembly.GetReferencedAssemblies(), other => other.Name == engine.GetName().Name))
                foreach (Type type in assembly.GetTypes())
                    if (type.Name == name && !type.IsAbstract && type.IsSubclassOf(typeof(TimelineTrack)))
                        return type;
        throw new InvalidDataException($"There is no track {name}");
    });

    // Quotes hold words with blanks together, also behind "=".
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

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
