using System.Collections.Concurrent;

namespace Ardo.Builder.Sounds;

/// <summary>Synthesises the scores in content/sound. Short sounds become WAV files, and songs OGG files that loop without a gap.</summary>
public sealed class SoundStep : BuildStep
{
    internal const string Instruments = "instruments.txt";

    public override string Name => "sound";
    public override IReadOnlyList<string> Sources => ["sound"];

    public override void Make(StepFiles files) => Play(Scores(files), files);

    internal static Score[] Scores(StepFiles files) => Read(files, name => name is not (PatchSoundStep.File or Instruments));

    internal static Score[] Read(StepFiles files, Func<string, bool> wanted)
    {
        Dictionary<string, Instrument> instruments = InstrumentFile.Read(files.Source("sound/" + Instruments));
        return [.. files.In("sound", ".txt").Where(file => wanted(Path.GetFileName(file))).SelectMany(file => ScoreFile.Read(file, instruments))];
    }

    internal static void Play(Score[] scores, StepFiles files) =>
        // The longest scores come first, and each thread takes one score at a time. With larger batches one thread might get all the songs.
        Parallel.ForEach(Partitioner.Create(scores.OrderByDescending(score => score.Length), EnumerablePartitionerOptions.NoBuffering), score =>
        {
            float[][] sound = Synthesizer.Play(score);
            string key = score.Key.StartsWith("builtin/", StringComparison.Ordinal) ? score.Key : "bundle/sound/" + score.Key;
            if (score.IsSong) files.Write(key + ".ogg", OggFile.Encode(sound, Synthesizer.Rate));
            else files.Write(key + ".wav", WavFile.Encode(sound[0], Synthesizer.Rate));
        });
}
