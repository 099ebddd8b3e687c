namespace Ardo.Builder.Sounds;

/// <summary>Computes the samples of a single note.</summary>
public static class NoteSynthesizer
{
    const float Silent = 6.9f; // exponent at which a sound has faded to a thousandth: e^-6.9
    const int Block = 32;

    public static float[] Play(Note note)
    {
        Instrument it = note.Instrument;
        float held = (float)note.Length;
        float seconds = it.Decay > 0 ? Math.Min(it.Decay, held + it.Release * 4) : held + it.Release;
        float[] samples = new float[(int)(seconds * Synthesizer.Rate)];
        float frequency = 440 * MathF.Pow(2, (note.Pitch - 69) / 12);
        // Each note gets a random seed of its own, because repeated notes with equal noise rattle. The seed depends only on the note, so equal sources still
        // give equal files.
        var chance = new Random(HashCode(note));
        foreach (float spread in it.Spread > 0 ? new[] { 0, it.Spread, -it.Spread } : [0f])
            foreach ((float ratio, float level) in it.Partials)
                AddPartial(samples, it, frequency * MathF.Pow(2, spread / 12) * ratio, ratio, level / (it.Spread > 0 ? 2 : 1), chance);
        if (it.Noise > 0) AddNoise(samples, it, frequency, chance);
        Shape(samples, it, held);
        return samples;
    }

    static int HashCode(Note note) => ((int)(note.Pitch * 100) * 31 + (int)(note.Length * 1000)) * 31 + (int)(note.Start * 1000);

    static void AddPartial(float[] samples, Instrument it, float frequency, float ratio, float level, Random chance)
    {
        if (frequency > Synthesizer.Rate * .45f) return;
        float fall = it.Decay > 0 ? MathF.Exp(-Silent * (1 + it.Damp * (ratio - 1)) / (it.Decay * Synthesizer.Rate)) : 1;
        (double y, double x) = Math.SinCos(chance.NextDouble() * Math.Tau);
        (x, y) = (x * level, y * level);
        // The sine wave is computed by rotating a vector, which shrinks as the note fades. The rotation is only updated once a block, since sine functions are
        // slow.
        for (int from = 0; from < samples.Length; from += Block)
        {
            (double sin, double cos) = Math.SinCos(frequency * Bend(it, from / (float)Synthesizer.Rate) / Synthesizer.Rate * Math.Tau);
            (sin, cos) = (sin * fall, cos * fall);
            int to = Math.Min(from + Block, samples.Length);
            for (int i = from; i < to; i++)
            {
                samples[i] += (float)y;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
        }
    }

    static double Bend(Instrument it, float time)
    {
        double bend = 1;
        if (it.Vibrato > 0) bend += Math.Sin(time * 5.3 * Math.Tau) * it.Vibrato * .058 * Math.Clamp((time - .25) * 2.5, 0, 1);
        if (it.Drop != 1) bend *= 1 + (it.Drop - 1) * Math.Exp(-time * 45);
        return bend;
    }

    // Adds noise, filtered by a resonance above the note's frequency. The filter keeps the volume equal for all frequencies and bandwidths, and removes low
    // rumble.
    static void AddNoise(float[] samples, Instrument it, float frequency, Random chance)
    {
        float centre = Math.Min(frequency * 2, Synthesizer.Rate * .4f), r = MathF.Exp(-MathF.PI * centre * it.Width / Synthesizer.Rate);
        float turn = 2 * r * MathF.Cos(MathF.Tau * centre / Synthesizer.Rate), even = MathF.Sqrt((1 - r * r) * 1.5f);
        float fall = it.Decay > 0 ? MathF.Exp(-Silent * 2.5f / (it.Decay * Synthesizer.Rate)) : 1, level = it.Noise * 1.5f * even, a = 0, b = 0, x = 0, y = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float noise = chance.NextSingle() * 2 - 1, value = noise - y + turn * a - r * r * b;
            (a, b, x, y) = (value, a, noise, x);
            samples[i] += value * level;
            level *= fall;
        }
    }

    static void Shape(float[] samples, Instrument it, float held)
    {
        int attack = Math.Max(1, (int)(it.Attack * Synthesizer.Rate)), end = (int)(held * Synthesizer.Rate),
            release = Math.Max(1, (int)(it.Release * Synthesizer.Rate));
        for (int i = 0; i < samples.Length; i++)
        {
            float shape = i < attack ? i / (float)attack : 1;
            shape = shape * shape * (3 - 2 * shape);
            if (i > end) shape *= it.Decay > 0 ? MathF.Exp(-(i - end) / (float)release) : Math.Max(0, 1 - (i - end) / (float)release);
            if (samples.Length - i < 400) shape *= (samples.Length - i) / 400f;
            samples[i] *= shape;
        }
    }
}
