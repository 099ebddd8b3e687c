/*
 * Follows the volume of music and ambient sounds while time is moved on with Pass. Music is
 * started by PlayMainAudio, held off by StopMainAudio and released by ReplayMainAudio;
 * StopOtherSound and ReplayOtherSound do the same for music and ambient sounds together. A fade
 * lasts about a second, so a pass of 0.5 lands in the middle of one and 1.2 is past its end. Two
 * further tests cover the listener and the choice of a weather area, and Silence supplies clips
 * without any sound file.
 */
using Ardo.Data;
using Ardo.World;

namespace Ardo.Options;

public class SoundManagerTests : GameHost
{
    /// <summary>
    /// In seconds. The longest test passes about 7, so no clip reaches its end by itself.
    /// </summary>
    const float LONG = 30;

    readonly SystemOption m_Options = DataManager.Instance.Access<SystemOption>();

    public SoundManagerTests()
    {
        // With all volumes at 1, the volume of the music source shows the fade alone.
        m_Options.SetVolume(OptionDevice.eSOUND_TYPE.eMaster, 1);
        m_Options.SetVolume(OptionDevice.eSOUND_TYPE.eEffect, 1);
        m_Options.SetVolume(OptionDevice.eSOUND_TYPE.eBgm, 1);
    }

    static SoundManager Sounds => SoundManager.Instance!;

    static AudioSource Music => Sounds.GetMainAudio();

    [Fact]
    public void MusicThatIsWantedAgainComesBackBeforeItIsGone()
    {
        AudioClip town = Clip("town"), field = Clip("field");
        Sounds.PlayMainAudio(town);
        Pass(1.2f);
        Assert.Equal(1, Music.Volume, 0.01);
        Sounds.PlayMainAudio(field);
        Pass(0.5f);
        Assert.Equal(0.5, Music.Volume, 0.1);
        // Asked for again halfway through its fade-out, the old clip must come back, and field
        // must not follow later.
        Sounds.PlayMainAudio(town);
        Pass(3);
        Assert.Equal(("town", 1f), (Music.Clip!.Name, Music.Volume));
        Sounds.PlayMainAudio(field);
        // A full change takes one fade out and one fade in, about 2 seconds together.
        Pass(2.2f);
        Assert.Equal(("field", 1f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void MusicWaitsWhileItIsHeldOff()
    {
        Sounds.StopMainAudio();
        Sounds.PlayMainAudio(Clip("town"));
        Pass(1.5f);
        Assert.False(Music.Playing);
        Sounds.ReplayMainAudio();
        Pass(1.5f);
        Assert.True(Music.Playing);
        Assert.Equal(1, Music.Volume, 0.01);
        // The music follows the master volume at once, without any time passing.
        m_Options.SetVolume(OptionDevice.eSOUND_TYPE.eMaster, 0.4f);
        Assert.Equal(0.4, Music.Volume, 0.01);
    }

    /// <summary>Loading screens and cut-scenes stop all sounds and start them again.</summary>
    [Fact]
    public void MutedSoundsStayMutedWhateverStartsThem()
    {
        Sounds.IsMuted = true;
        Sounds.StopMainAudio();
        Sounds.PlayMainAudio(Clip("town"));
        Sounds.ReplayMainAudio();
        Pass(1.2f);
        Assert.Equal((true, 0f), (Music.Mute, Sounds.GetVolume(OptionDevice.eSOUND_TYPE.eEffect)));
        Sounds.IsMuted = false;
        // The fade goes on while the sound is muted, so the music is at full volume as soon as
        // muting ends.
        Assert.Equal((false, 1f, 1f), (Music.Mute, Music.Volume, Sounds.GetVolume(OptionDevice.eSOUND_TYPE.eEffect)));
    }

    [Fact]
    public void MusicThatHasNotFadedOutComesBackFromWhereItIs()
    {
        Sounds.PlayMainAudio(Clip("town"));
        Pass(1.2f);
        Sounds.StopMainAudio();
        Pass(0.5f);
        Sounds.ReplayMainAudio();
        Step();
        // Half a second into the fade-out the volume is about 0.5. A restart from 0 or a jump to 1
        // would fall outside this range.
        Assert.InRange(Music.Volume, 0.3f, 0.7f);
        Pass(1.2f);
        Assert.Equal((true, 1f), (Music.Playing, Music.Volume));
    }

    [Fact]
    public void MusicThatIsAskedForDuringALoadBeginsAfterIt()
    {
        Sounds.PlayMainAudio(Clip("lobby"));
        Pass(1.2f);
        Sounds.StopOtherSound();
        Sounds.PlayMainAudio(Clip("town"));
        Pass(3);
        Assert.False(Music.Playing);
        Sounds.ReplayOtherSound();
        Pass(1.2f);
        Assert.Equal(("town", true, 1f), (Music.Clip!.Name, Music.Playing, Music.Volume));
    }

    [Fact]
    public void TheEarsStayWhileAStageHasItsOwnCamera()
    {
        CameraHandler.Instance!.SetActiveCamera(isShow: false);
        Assert.NotNull(CameraHandler.Instance.Node.GetBelow<AudioListener>());
    }

    [Fact]
    public void APlaceIsHeardNearbyAndSilentUnderCutScenes()
    {
        MapEnvironmentSoundBoundParam fire = new Node("fire").Add<MapEnvironmentSoundBoundParam>();
        // The sound reaches 8 units around x = 10. A listener at 0 is 10 away and hears nothing,
        // one at 2 is exactly 8 away and still counts, and one at 30 is 20 away.
        fire.SetData(new() { m_name = "fire", m_position = new(10, 0, 0), m_envAudioSourceData = new() { m_volume = 0.5f, m_loop = true, m_maxDistance = 8 } });
        AudioSource source = fire.Node.Get<AudioSource>()!;
        source.Clip = Clip("fire");
        fire.UpdateListener(Vector3.Zero);
        Assert.False(fire.IsPlaying);
        fire.UpdateListener(new(2, 0, 0));
        Assert.True(source.Playing, "its border belongs to it");
        Assert.Equal(Sounds.GetVolume(OptionDevice.eSOUND_TYPE.eEffect), source.Volume);

        Sounds.StopOtherSound();
        // A change of music must not stop the ambient sound half-way through its fade.
        Pass(0.5f);
        Sounds.PlayMainAudio(Clip("town"));
        Pass(1);
        Assert.Equal(0, source.Volume);
        Sounds.ReplayOtherSound();
        Pass(1.2f);
        Assert.Equal(0.5, source.Volume, 0.01);

        fire.UpdateListener(new(30, 0, 0));
        Assert.False(source.Playing);
        Sounds.StopOtherSound();
        // The listener stands right at the source, but ambient sounds are held off, so it must not
        // start.
        fire.UpdateListener(new(10, 0, 0));
        Assert.False(fire.IsPlaying);
    }

    [Theory]
    [InlineData(0, 5, 0)]
    [InlineData(7, 5, 2)]
    [InlineData(9, 5, 3)]
    [InlineData(7, 15, 1)]
    [InlineData(7, 25, -1)]
    public void TheAreaOfTheWeatherComesFirst(int weather, float x, int area)
    {
        // Area 1 is 20 wide and the others 10, so x = 5 lies in all four, 15 only in area 1 and 25
        // in none. An area with the weather asked for wins, as area 2 does for weather 7. Weather
        // 9 has no area of its own and gets the last match with weather 0, which is area 3.
        EnvironmentManager.InfoSet Area(int its, float width) => new(new(), its, new(0, 0, width, 10), null, null);
        Assert.Equal(area, EnvironmentManager.FindArea([Area(0, 10), Area(0, 20), Area(7, 10), Area(0, 10)], new(x, 5), weather));
    }

    static AudioClip Clip(string name) => new(name, ".wav", Silence());

    /// <summary>Returns a WAV file that contains only silence.</summary>
    internal static byte[] Silence()
    {
        const int RATE = 100;
        using MemoryStream file = new();
        using BinaryWriter writer = new(file);
        int size = (int)(LONG * RATE);
        writer.Write("RIFF"u8);
        // The size in a RIFF header counts what follows it: 4 bytes for WAVE, 24 for the format
        // chunk, 8 for the data header and then the samples.
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        // The first number is the length of the format chunk. Where a number has two parts, it
        // packs two 16-bit fields, the lower one first: PCM with one channel, and one byte per
        // sample with 8 bits. The rate appears twice because bytes and samples per second are
        // equal here.
        foreach (int number in (int[])[16, 1 | 1 << 16, RATE, RATE, 1 | 8 << 16]) writer.Write(number);
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(new byte[size]);
        return file.ToArray();
    }
}
