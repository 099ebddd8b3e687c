/*
 * Mixes the notes of a score into a stereo buffer and a mono buffer that feeds the reverb, which
 * is then added to the stereo one. Songs are folded into a loop of two sides, while sounds become
 * one trimmed side. Levelling comes last, since reverb and folding change the peak.
 */
namespace Ardo.Builder.Sounds;

/// <summary>Computes the stereo samples of a score.</summary>
public static class Synthesizer
{
    public const int Rate = 44100;
    const double SongTail = 5, SoundTail = 1.2;

    public static float[][] Play(Score score)
    {
        int length = (int)(score.Length * Rate), whole = length + (int)((score.IsSong ? SongTail : SoundTail) * Rate);
        float[][] dry = [new float[whole], new float[whole]];
        float[] room = new float[whole];
        foreach (Note note in score.Notes) Add(note, dry, room);
        Reverb.Add(room, dry);
        if (score.IsSong) dry = [Wrap(dry[0], length), Wrap(dry[1], length)];
        else dry = [Trim(Middle(dry))];
        // A peak of 1 gives the same drive the same effect on every score. The curve changes the
        // peak, so the loudness is set afterwards.
        Level(dry, 1);
        if (score.Drive > 0)
            foreach (float[] side in dry)
                for (int i = 0; i < side.Length; i++) side[i] = MathF.Tanh(side[i] * score.Drive);
        Level(dry, score.Loudness);
        return dry;
    }

    static void Add(Note note, float[][] dry, float[] room)
    {
        Instrument it = note.Instrument;
        float[] tone = NoteSynthesizer.Play(note);
        int start = (int)(note.Start * Rate);
        // The squares of both factors add up to 1, so panning keeps the power equal; pan 0 gives
        // .707 each. Pan must stay within -1 and 1.
        float volume = note.Volume * it.Volume, right = MathF.Sqrt((1 + it.Pan) / 2), left = MathF.Sqrt((1 - it.Pan) / 2);
        for (int i = 0; i < tone.Length && start + i < room.Length; i++)
        {
            float value = tone[i] * volume;
            dry[0][start + i] += value * left;
            dry[1][start + i] += value * right;
            room[start + i] += value * it.Room;
        }
    }

    // Mixes the sound that rings on after the end into the beginning, so that a song loops without a gap.
    static float[] Wrap(float[] samples, int length)
    {
        float[] loop = samples[..length];
        // The remainder lets a tail longer than the song go round several times.
        for (int i = length; i < samples.Length; i++) loop[(i - length) % length] += samples[i];
        return loop;
    }

    static float[] Middle(float[][] sides) => [.. sides[0].Zip(sides[1], (a, b) => (a + b) * .707f)];

    static float[] Trim(float[] samples)
    {
        float peak = samples.Max(MathF.Abs);
        int end = Array.FindLastIndex(samples, s => MathF.Abs(s) > peak * .002f) + 1;
        float[] sound = samples[..end];
        int fade = Math.Min(end, Rate / 8);
        // The factor reaches 0 at the last sample, so the cut makes no click.
        for (int i = 0; i < fade; i++) sound[end - 1 - i] *= i / (float)fade;
        return sound;
    }

    static void Level(float[][] sides, float loudness)
    {
        // Both sides share one scale, which keeps their balance. Silence gets 0 instead of a
        // division by zero.
        float peak = sides.Max(s => s.Max(MathF.Abs)), scale = peak > 0 ? loudness / peak : 0;
        foreach (float[] side in sides)
            for (int i = 0; i < side.Length; i++) side[i] *= scale;
    }
}
