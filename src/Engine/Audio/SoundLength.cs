/*
 * Computes a clip's duration from its headers while the AudioClip is constructed. Of picks the
 * parser by lower-case extension: WAVE divides the data size by the byte rate, Vorbis divides the
 * last page's sample position by the sample rate, and MP3 adds up its frames. A parser that finds
 * no usable header throws.
 */
using System.Buffers.Binary;

namespace Ardo.Engine;

/// <summary>Reads the length of a sound file without decoding it.</summary>
static class SoundLength
{
    static readonly int[] s_mp3Rates = [44100, 48000, 32000];
    static readonly int[] s_mp3BitsOne = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
    static readonly int[] s_mp3BitsTwo = [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160];

    /// <summary>Returns the length in seconds. Throws an exception for an invalid file.</summary>
    public static float Of(string ending, ReadOnlySpan<byte> file) => ending switch
    {
        ".wav" => OfWave(file),
        ".ogg" => OfVorbis(file),
        ".mp3" => OfMp3(file),
        _ => throw new InvalidDataException($"No sound file: {ending}"),
    };

    static float OfWave(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("No WAVE header");
        uint bytesPerSecond = 0;
        for (long at = 12; at + 8 <= file.Length;)
        {
            ReadOnlySpan<byte> part = file[(int)at..];
            uint size = BinaryPrimitives.ReadUInt32LittleEndian(part[4..]);
            // The byte rate must be known before the data chunk is reached: 352800 bytes at 176400
            // per second give 2 s.
            if (part.StartsWith("fmt "u8))
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(part[16..]);
            else if (part.StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(size, part.Length - 8) / (float)bytesPerSecond;
            // Chunks are padded to even sizes, so one of 5 bytes advances by 8 + 5 + 1 = 14.
            at += 8 + size + (size & 1);
        }
        throw new InvalidDataException("No samples");
    }

    static float OfVorbis(ReadOnlySpan<byte> file)
    {
        int head = file.IndexOf("\u0001vorbis"u8), last = file.LastIndexOf("OggS"u8);
        if (head < 0 || last < 0 || head + 16 > file.Length || last + 14 > file.Length)
            throw new InvalidDataException("No Vorbis header");
        int rate = BinaryPrimitives.ReadInt32LittleEndian(file[(head + 12)..]);
        // The last page's position counts the samples of the whole stream; -1, which marks a page
        // where no packet ends, is rejected below.
        long samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]);
        return rate > 0 && samples >= 0 ? (float)((double)samples / rate) : throw new InvalidDataException("No length");
    }

    static float OfMp3(ReadOnlySpan<byte> file)
    {
        int at = 0;
        // The tag size holds 7 bits per byte: 0, 0, 2, 1 means 257, so the search starts at 267.
        if (file.Length > 10 && file.StartsWith("ID3"u8))
            at = 10 + (file[6] << 21 | file[7] << 14 | file[8] << 7 | file[9]);
        double seconds = 0;
        while (at + 4 <= file.Length)
        {
            if (file[at] != 0xFF || (file[at + 1] & 0xE6) != 0xE2) // Not the header of a Layer III frame.
            {
                at++;
                continue;
            }
            bool one = (file[at + 1] & 0x18) == 0x18;
            int bits = file[at + 2] >> 4, rateAt = file[at + 2] >> 2 & 3;
            // Index 0 would give an unpadded frame no length and stall the loop; bit rate 15 and
            // sample rate 3 are outside the tables.
            if (bits is 0 or 15 || rateAt == 3)
            {
                at++;
                continue;
            }
            int rate = s_mp3Rates[rateAt] / (one ? 1 : (file[at + 1] & 0x18) == 0x10 ? 2 : 4), samples = one ? 1152 : 576;
            seconds += (double)samples / rate;
            // For 128 kbit/s at 44100 Hz this is 144 * 128 * 1000 / 44100 = 417 bytes, plus 1 if
            // padded.
            at += samples / 8 * (one ? s_mp3BitsOne : s_mp3BitsTwo)[bits] * 1000 / rate + (file[at + 2] >> 1 & 1);
        }
        return seconds > 0 ? (float)seconds : throw new InvalidDataException("No MP3 frames");
    }
}
