/*
 * Encodes channels of equal length as an Ogg Vorbis file in memory. Encode queues the three header
 * packets first, then feeds samples to the encoder, whose packets go into the Ogg stream, and
 * Write moves finished pages from there to the file.
 */
using OggVorbisEncoder;

namespace Ardo.Builder.Sounds;

public static class OggFile
{
    const float Quality = .4f;
    const int Block = 1024;

    public static byte[] Encode(float[][] sides, int rate)
    {
        // Decoders drop the first block. It is filled with the end of the music, so that a loop has no gap.
        sides = [.. sides.Select(side => (float[])[.. side[^Math.Min(Block, side.Length)..], .. side])];
        using var file = new MemoryStream();
        VorbisInfo info = VorbisInfo.InitVariableBitRate(sides.Length, rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Forcing the page out here keeps audio off the header pages, as the format requires.
        Write(stream, file, true);

        ProcessingState state = ProcessingState.Create(info);
        // The bound is inclusive, so the last pass has less than a full block, possibly nothing,
        // and ends the stream: 2048 samples give full blocks at 0 and 1024, then none at 2048.
        for (int at = 0; at <= sides[0].Length; at += Block)
        {
            if (at + Block > sides[0].Length)
            {
                state.WriteData(sides, sides[0].Length - at, at);
                state.WriteEndOfStream();
            }
            else state.WriteData(sides, Block, at);
            while (!stream.Finished && state.PacketOut(out OggPacket packet))
            {
                stream.PacketIn(packet);
                Write(stream, file, false);
            }
        }
        Write(stream, file, true);
        return file.ToArray();
    }

    static void Write(OggStream stream, MemoryStream file, bool force)
    {
        while (stream.PageOut(out OggPage page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
