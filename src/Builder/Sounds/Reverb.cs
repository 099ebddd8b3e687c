/*
 * Turns a mono signal into echoes and adds them to both sides of a stereo one, which must be at
 * least as long. For each side, parallel combs build up the ringing in a separate buffer, then
 * passes in series blur it.
 */
namespace Ardo.Builder.Sounds;

/// <summary>Adds the reverb of a large hall.</summary>
public static class Reverb
{
    static readonly int[] s_combs = [1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116];
    static readonly int[] s_passes = [556, 441, 341, 225];

    public static void Add(float[] from, float[][] to)
    {
        for (int side = 0; side < 2; side++)
        {
            float[] wet = new float[from.Length];
            // The second side's delays are 23 samples longer, so that its echoes differ and the
            // hall sounds wide.
            foreach (int length in s_combs) AddComb(from, wet, length + side * 23);
            foreach (int length in s_passes) Pass(wet, length + side * 23);
            for (int i = 0; i < wet.Length; i++) to[side][i] += wet[i] * .16f;
        }
    }

    static void AddComb(float[] from, float[] to, int length)
    {
        float[] line = new float[length];
        float dull = 0;
        for (int i = 0, at = 0; i < from.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            float value = line[at];
            to[i] += value;
            // The average with the previous value makes high tones fade sooner. Feedback below 1
            // lets the echoes die away.
            dull = value * .72f + dull * .28f;
            line[at] = from[i] + dull * .86f;
        }
    }

    static void Pass(float[] samples, int length)
    {
        float[] line = new float[length];
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            float value = line[at];
            line[at] = samples[i] + value * .5f;
            samples[i] = value - samples[i] * .5f;
        }
    }
}
