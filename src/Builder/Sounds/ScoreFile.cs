using System.Globalization;
using System.Text.RegularExpressions;

namespace Ardo.Builder.Sounds;

/// <summary>
/// Reads the scores of sounds and music.
/// "sound KEY" begins a sound, "song KEY tempo=76 beats=3 form=A,B,A" a song. Both may have volume= (peak level) and drive=. A song consists of parts: "part A
/// Dm G F C" has one chord for each bar.
/// Voices are indented lines: an instrument, values (volume= octave=), a colon, and the notes. "a4:1.5" is a note of 1.5 beats (1 if left out), "c4+e4" are
/// notes played together, "-" is a rest, and "|" is ignored. Plain numbers are steps of the bar's chord: "1 3 5 8" are its root, third, fifth and octave,
/// evenly spread over the bar.
/// A song of the dance game has "dance=" with the id of its table row. Lines like "group 11 state=Dance …" among its voices add a group of notes 11 beats after
/// the part's start.
/// Keys that begin with "builtin/" belong to the resources that are available before any file is downloaded.
/// </summary>
public sealed partial class ScoreFile
{
    /// <summary>
    /// The settings that scores and voices may have. Only songs for the dance game may have others, which are copied into their table rows and checked there.
    /// </summary>
    static readonly string[] s_ofScores = ["tempo", "beats", "form", "volume", "drive"], s_ofVoices = ["volume", "octave", "at"];

    sealed record Part(string[] Chords, List<(string Voice, int Line)> Voices);

    readonly string m_file;
    readonly Dictionary<string, Instrument> m_instruments;
    readonly Dictionary<string, Part> m_parts = [];
    readonly List<(string Voice, int Line)> m_loose = [];
    readonly List<Note> m_notes = [];
    readonly List<DanceNoteGroup> m_groups = [];
    Dictionary<string, string> m_values = [];
    string[]? m_head;
    double m_beat;
    int m_line;

    ScoreFile(string file, Dictionary<string, Instrument> instruments) => (m_file, m_instruments) = (file, instruments);

    public static IEnumerable<Score> Read(string file, Dictionary<string, Instrument> instruments)
    {
        var reader = new ScoreFile(file, instruments);
        Part? part = null;
        foreach (string text in File.ReadLines(file))
        {
            reader.m_line++;
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//") continue;
            if (char.IsWhiteSpace(text[0])) (part?.Voices ?? reader.m_loose).Add((text, reader.m_line));
            else if (words[0] == "part") reader.m_parts[words[1]] = part = new Part(words[2..], []);
            else if (words[0] is "sound" or "song")
            {
                if (reader.Finish() is { } score) yield return score;
                reader.Begin(words);
                part = null;
            }
            else throw reader.Error($"{words[0]} is none of sound, song, part");
        }
        if (reader.Finish() is { } last) yield return last;
    }

    ContentError Error(string message) => new(m_file, m_line, message);

    void Begin(string[] words)
    {
        m_head = words;
        m_values = Values(words[2..], words.Any(word => word.StartsWith("dance=", StringComparison.Ordinal)) ? null : s_ofScores);
        m_beat = 60 / Value(m_values, "tempo", 60);
    }

    Score? Finish()
    {
        if (m_head == null) return null;
        double length = 0;
        if (m_head[0] == "song")
        {
            double bar = Value(m_values, "beats", 4) * m_beat;
            foreach (string name in m_values["form"].Split(','))
            {
                if (!m_parts.TryGetValue(name, out Part? part)) throw Error($"there is no part {name}");
                foreach ((string voice, int line) in part.Voices)
                {
                    if (voice.TrimStart().Split(' ', 3) is ["group", var beats, var words]) m_groups.Add(new(length + Number(beats) * m_beat, words));
                    else PlayVoice(voice, line, length, bar, part.Chords);
                }
                length += part.Chords.Length * bar;
            }
        }
        else
        {
            foreach ((string voice, int line) in m_loose) PlayVoice(voice, line, 0, 0, []);
            length = m_notes.Max(n => n.Start + n.Length);
        }
        var score = new Score(m_head[1], m_head[0] == "song", length, [.. m_notes], Value(m_values, "volume", .7f), Value(m_values, "drive", 0));
        if (m_values.ContainsKey("dance")) score = score with { Dance = new(m_values, [.. m_groups]) };
        m_groups.Clear();
        m_parts.Clear();
        m_loose.Clear();
        m_notes.Clear();
        m_head = null;
        return score;
    }

    void PlayVoice(string text, int line, double start, double bar, string[] chords)
    {
        m_line = line;
        string[] halves = text.Split(" : ", 2);
        string[] head = halves[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (halves.Length < 2) throw Error("expected: instrument : notes");
        if (!m_instruments.TryGetValue(head[0], out Instrument? instrument)) throw Error($"no instrument is named {head[0]}");
        Dictionary<string, string> values = Values(head[1..], s_ofVoices);
        float volume = Value(values, "volume", 1);
        string[] notes = halves[1].Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);
        if (notes.All(n => n == "-" || StepNumbers().IsMatch(n))) PlaySteps(instrument, volume, (int)Value(values, "octave", 3), notes, start, bar, chords);
        else PlayNotes(instrument, volume, notes, start + Value(values, "at", 0) * m_beat, bar * chords.Length);
    }

    void PlayNotes(Instrument instrument, float volume, string[] notes, double start, double wanted)
    {
        double at = start;
        foreach (string note in notes)
        {
            string[] halves = note.Split(':');
            double length = (halves.Length > 1 ? Number(halves[1]) : 1) * m_beat;
            foreach (string name in halves[0].Split('+'))
                if (name != "-") m_notes.Add(new Note(instrument, at, length, Pitch(name), volume));
            at += length;
        }
        if (wanted > 0 && Math.Abs(at - start - wanted) > .001)
            throw Error($"this voice lasts {(at - start) / m_beat:0.##} beats, but its part {wanted / m_beat:0.##}");
    }

    void PlaySteps(Instrument instrument, float volume, int octave, string[] steps, double start, double bar, string[] chords)
    {
        double length = bar / steps.Length;
        for (int i = 0; i < chords.Length; i++)
            for (int k = 0; k < steps.Length; k++)
                foreach (string step in steps[k].Split('+').Where(s => s != "-"))
                    m_notes.Add(new Note(instrument, start + i * bar + k * length, length,
                        Chord(chords[i], int.Parse(step, CultureInfo.InvariantCulture), octave), volume));
    }

    // Returns the pitch of a step of a chord such as "Dm", "F", "Bb", "A7" or "C/E". Steps 1, 3 and 5 are the chord, 7 is the seventh, and 8, 10 and 12 are the
    // chord an octave higher.
    float Chord(string name, int step, int octave)
    {
        Match match = ChordName().Match(name);
        if (!match.Success) throw Error($"{name} is no chord");
        int root = Tone(match.Groups[1].Value), third = match.Groups[2].Value == "m" ? 3 : 4;
        int offset = ((step - 1) % 7) switch { 0 => 0, 1 => 2, 2 => third, 3 => 5, 4 => 7, 5 => 9, _ => 10 };
        int pitch = root + offset + 12 * ((step - 1) / 7 + octave + 1);
        // Chords with a high root are moved down an octave, so that all chords are in the same register.
        if (root > 7) pitch -= 12;
        return step == 1 && match.Groups[4].Success ? Tone(match.Groups[4].Value) + 12 * (octave + 1) : pitch;
    }

    float Pitch(string name)
    {
        Match match = NoteName().Match(name);
        if (!match.Success) throw Error($"{name} is no note");
        return Tone(match.Groups[1].Value) + 12 * (int.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture) + 1);
    }

    static int Tone(string name) =>
        "c d ef g a b".IndexOf(char.ToLowerInvariant(name[0])) + (name.Length > 1 ? name[1] == '#' ? 1 : -1 : 0);

    Dictionary<string, string> Values(string[] words, string[]? known)
    {
        var values = new Dictionary<string, string>();
        foreach (string word in words)
            if (word.Split('=') is not [var name, var value]) throw Error($"expected name=value, not {word}");
            else if (known?.Contains(name) == false) throw Error($"{name} is none of {string.Join(", ", known)}");
            else values[name] = value;
        return values;
    }

    float Value(Dictionary<string, string> values, string name, float otherwise) => values.TryGetValue(name, out string? text) ? Number(text) : otherwise;

    float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : throw Error($"{text} is no number");

    [GeneratedRegex(@"^\d+(\+\d+)*$")]
    private static partial Regex StepNumbers();

    [GeneratedRegex("^([A-G][#b]?)(m?)(7?)(?:/([A-G][#b]?))?$")]
    private static partial Regex ChordName();

    [GeneratedRegex("^([a-g][#b]?)([0-8])$")]
    private static partial Regex NoteName();
}
