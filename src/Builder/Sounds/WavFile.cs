/*
 * Writes a 44-byte header and then the samples, in the little-endian order that both WAV and
 * BinaryWriter use.
 */
namespace Ardo.Builder.Sounds;

/// <summary>Encodes 16-bit mono WAV files.</summary>
public static class WavFile
{
    public static byte[] Encode(float[] samples, int rate)
    {
        using var stream = new MemoryStream();
        using var to = new BinaryWriter(stream);
        to.Write("RIFF"u8);
        // Counts the bytes after this field: 36 of header, then two per sample.
        to.Write(36 + samples.Length * 2);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)1);
        to.Write((short)1);
        to.Write(rate);
        to.Write(rate * 2);
        to.Write((short)2);
        to.Write((short)16);
        to.Write("data"u8);
        to.Write(samples.Length * 2);
        // Clamping keeps louder samples from overflowing; 1 becomes 32767.
        foreach (float sample in samples) to.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
        return stream.ToArray();
    }
}
