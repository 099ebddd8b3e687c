/*
 * Plays short scores through the sound builder and compares length, loudness, dance times and
 * error messages with values that can be worked out by hand from the text. The tests call the
 * reader, synthesizer or encoder directly, or hand a step to Build and look at Log and the files
 * made. xUnit makes a new instance for each case, so no case sees the content of another.
 */
using Ardo.Builder.Sounds;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class SoundTests : IDisposable
{
    const string Instruments = "ping decay=.5";
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Fact]
    public void A_song_is_as_long_as_its_bars_and_sounds_from_beginning_to_end()
    {
        m_content.Write("sound/instruments.txt", Instruments);
        string file = m_content.Write("sound/song.txt", """
            song test tempo=120 beats=2 form=A,A volume=.5
            part A C G
              ping : c4 e4 | g4:2
              ping octave=3 : 1 5
            """);

        Score score = Assert.Single(ScoreFile.Read(file, InstrumentFile.Read(m_content.Write("sound/instruments.txt", Instruments))));
        float[][] sides = Synthesizer.Play(score);

        // At tempo 120 a beat lasts half a second. Part A has two chords and so two bars of 2
        // beats, and the form plays it twice: 8 beats, or 4 seconds.
        Assert.Equal(4, score.Length);
        // The first voice has 3 notes. The second fills only one bar and is repeated in the other,
        // which gives 4. That makes 7 a part and 14 in all.
        Assert.Equal(14, score.Notes.Count);
        Assert.All(sides, side => Assert.Equal(4 * Synthesizer.Rate, side.Length));
        Assert.Equal(.5f, sides.Max(s => s.Max(MathF.Abs)), .001f);
        // A chunk of half a second is one beat here, so a single silent beat fails the test.
        Assert.All(sides[0].Chunk(Synthesizer.Rate / 2), half => Assert.True(half.Max(MathF.Abs) > .02f));
    }

    [Fact]
    public void A_dance_keeps_to_the_bars_of_its_song()
    {
        m_content.Write("sound/instruments.txt", Instruments);
        m_content.Write("sound/dance.txt", """
            song waltz tempo=120 beats=3 form=in,round,round volume=.5 dance=7 start_anim=sway arrows=3,5
            part in C
              ping : c4:3
            part round C G
              group 0 state=Note wait_time=2000
              group 5 state=Dance funkyfunky_ani=hop
              ping : c4:6
            """);

        Assert.True(m_content.Build(new DanceTableStep()), m_content.Log);

        string rows = File.ReadAllText(m_content.Made("dances/tables/dances@funkyfunky.txt"));
        Assert.Contains("7 \"bundle/sound/waltz\" ani_speed=1 start_anim=sway", rows);
        // The part round starts after 3 beats, at 1500 ms. Its group 5 follows 5 beats later, at
        // 4000, and its repetition 6 beats later, at 4500. The numbers of arrows are used in turn,
        // 3 in the first round and 5 in the second.
        Assert.Contains(
            "(bgm_time=1500 state=Note wait_time=2000 random_amount=3) (bgm_time=4000 state=Dance funkyfunky_ani=hop) (bgm_time=4500 state=Note "
            + "wait_time=2000 random_amount=5)", rows);
    }

    [Fact]
    public void A_loop_keeps_every_sample_in_its_file()
    {
        byte[] file = OggFile.Encode([new float[50_000], new float[50_000]], Synthesizer.Rate);
        // The last Ogg page tells in the 8 bytes at offset 6 where the stream ends, counted in
        // samples for each channel. A length rounded to whole blocks would show here.
        Assert.Equal(50_000, BitConverter.ToInt64(file, file.AsSpan().LastIndexOf("OggS"u8) + 6));
    }

    /// <summary>
    /// The number in parentheses is the line of the fault. A part that is missing from the form is
    /// reported without one.
    /// </summary>
    [Theory]
    [InlineData("song a form=A\npart A C\n  ping : c4 e4", "(3): error: this voice lasts 2 beats, but its part 4")]
    [InlineData("sound a\n  pong : c4", "(2): error: no instrument is named pong")]
    [InlineData("sound a\n  ping : h4", "(2): error: h4 is no note")]
    [InlineData("song a form=A,B\npart A C\n  ping : c4:4", "error: there is no part B")]
    public void Faults_are_told_with_their_place(string score, string error)
    {
        m_content.Write("sound/instruments.txt", Instruments);
        m_content.Write("sound/song.txt", score);
        Assert.False(m_content.Build(new SoundStep()));
        Assert.Contains(error, m_content.Log);
    }
}
