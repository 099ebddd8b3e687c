/*
 * Checks volumes, pitches, lengths and ends of sounds without a sound card. The constructor gives
 * the engine an Ear as its device, which notes what it is told to start, change and stop, so a
 * test reads there what would be heard. Ear has no notion of time, so a finished sound leaves its
 * list only when the engine stops it. Tone makes WAV clips of a wanted length to play.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class SoundTests : TestHost
{
    readonly Ear m_ear = new();
    readonly AudioSource m_source = new Node("source").Add<AudioSource>();

    public SoundTests() => App.System<Sounds>().Device = m_ear;

    [Fact]
    public void SoundsLastAsLongAsTheirClipWithOrWithoutADevice()
    {
        App.System<Sounds>().Device = null;
        m_source.Clip = Tone(0.5f);
        m_source.Play();
        Clock.Scale = 0; // sounds play in real time, whatever the clock's scale
        Pass(0.475f);
        Assert.True(m_source.Playing);
        Step();
        Assert.False(m_source.Playing);

        m_source.Loop = true;
        m_source.Pitch = 2;
        m_source.Play();
        Pass(0.3f);
        // At pitch 2, 0.3 s play 0.6 s of the clip; the loop takes off its 0.5 s and leaves 0.1 s.
        Assert.Equal(0.1f, m_source.Time, 1e-4f);
        m_source.Node.Active = false;
        Assert.False(m_source.Playing);
    }

    [Fact]
    public void OneShotsOverlapAtTheSourcesVolume()
    {
        m_source.Volume = 0.5f;
        m_source.PlayOnce(Tone(1), 0.5f);
        m_source.PlayOnce(Tone(0.1f));
        // The source's volume is multiplied by the shot's own: 0.5 * 0.5 and 0.5 * 1.
        Assert.Equal([0.25f, 0.5f], m_ear.Volumes);
        m_source.Volume = 1;
        Pass(0.2f);
        // The short tone is over, and the new source volume reaches the one still playing: 1 *
        // 0.5.
        Assert.Equal([0.5f], m_ear.Volumes);
        m_source.Mute = true;
        Step();
        Assert.Equal([0f], m_ear.Volumes);
        m_source.Stop();
        Assert.Empty(m_ear.Volumes);
    }

    [Fact]
    public void PlacedSoundsFadeEvenlyWithTheirDistance()
    {
        AudioListener listener = new Node("ear").Add<AudioListener>();
        (m_source.SpatialBlend, m_source.MinDistance, m_source.MaxDistance) = (1, 2, 12);
        m_source.PlayOnce(Tone(9));
        // The volume falls in a straight line from 1 at 2 m to 0 at 12 m: at 4.5 m it is (12 -
        // 4.5) / 10 = 0.75.
        foreach ((float distance, float heard) in ((float, float)[])[(1, 1), (4.5f, 0.75f), (7, 0.5f), (99, 0)])
        {
            listener.Node.Position = new(0, distance, 0);
            Step();
            Assert.Equal(heard, m_ear.Volumes[0], 1e-4f);
        }
        m_source.SpatialBlend = 0.5f;
        Step();
        // At 99 m the spatial half of the sound is silent and the other half plays in full.
        Assert.Equal(0.5f, m_ear.Volumes[0], 1e-4f);
        listener.Enabled = false;
        Step();
        Assert.Equal(0, m_ear.Volumes[0]);
    }

    /// <summary>A source comes closer by 1 m in each frame, and its sound is only spatial far away.</summary>
    [Fact]
    public void SoundsCanComeFromASideAndRiseWhileTheyApproach()
    {
        new Node("ear").Add<AudioListener>();
        (m_source.StereoPan, m_source.DopplerLevel, m_source.MaxDistance) = (-0.5f, 1, 20);
        m_source.SpatialBlendCurve = new([new(0, 0), new(1, 1)]);
        m_source.Node.Position = new(10, 0, 0);
        m_source.PlayOnce(Tone(9));
        Step();
        Assert.Equal((-0.5f, 1), (m_ear.Last.Pan, m_ear.Last.Pitch));
        m_source.Node.Position = new(9, 0, 0);
        Step();
        // One metre in a frame is a speed of 1 / RealDelta, set against a speed of sound of 343
        // m/s. With frames of 0.025 s, for example, 40 m/s would raise the pitch to 343 / 303,
        // about 1.13.
        Assert.Equal(343 / (343 - (1 / Clock.RealDelta)), m_ear.Last.Pitch, 1e-3f);
        m_source.Node.Position = new(20, 0, 0);
        Step();
        // At the greatest distance the curve makes the sound wholly spatial and so silent, and the
        // leap of 11 m in one frame leaves the pitch at 1.
        Assert.Equal((0, 1), (m_ear.Last.Volume, m_ear.Last.Pitch));
    }

    [Fact]
    public void ASoundAtAPlaceCleansUpAfterItself()
    {
        AudioSource.PlayAt(Tone(0.2f), new(1, 2, 3), 0.7f);
        Assert.Equal([0.7f], m_ear.Volumes);
        Assert.Equal(new(1, 2, 3), Node.Find("Sound")!.Position);
        Pass(0.3f);
        Assert.Null(Node.Find("Sound"));
    }

    [Fact]
    public void LengthsAreReadFromTheFiles()
    {
        // The first page gives the rate, 48,000 a second, and the last page the position where the
        // sound ends, 120,000 samples, which makes 2.5 s.
        byte[] vorbis = [.. "OggS"u8, .. new byte[24], .. "\u0001vorbis"u8, 0, 0, 0, 0, 2, .. BitConverter.GetBytes(48000), .. new byte[20], .. "OggS"u8, 0, 4,
            .. BitConverter.GetBytes(120_000L), .. new byte[14]];
        byte[] frame = [0xFF, 0xFB, 0x90, 0, .. new byte[413]]; // an MP3 frame: 1152 samples at 44.1 kHz and 128 kbit/s
        byte[] mp3 = [.. "ID3"u8, 4, 0, 0, 0, 0, 0, 5, .. new byte[5], .. Enumerable.Repeat(frame, 100).SelectMany(f => f)];
        Assert.Equal(2.5f, new AudioClip("", ".ogg", vorbis).Length, 1e-4f);
        Assert.Equal(1152 * 100 / 44100f, new AudioClip("", ".mp3", mp3).Length, 1e-3f);
        Assert.Throws<InvalidDataException>(() => new AudioClip("", ".ogg", [1, 2, 3]));
    }

    [Fact]
    public void AMissingFilmEndsSoThatNobodyWaitsForEver()
    {
        List<string> told = [];
        MoviePlayer player = new Node("film").Add<MoviePlayer>();
        player.Load("file:///data/assetbundles/android/bundle/movie/none.mp4");
        // The handlers are added after Load and must still hear everything, so Load itself may not
        // raise these events.
        player.Ready.Add(() => told.Add("ready"));
        player.FirstFrame.Add(() => told.Add("first"));
        player.Ended.Add(() => told.Add("end"));
        player.Play();
        Step();
        Step();
        Assert.Equal(["ready", "first", "end"], told);
        Assert.False(player.Playing);
    }

    internal static AudioClip Tone(float seconds)
    {
        const int rate = 8000;
        // One channel of one byte a sample makes the byte rate equal to the sample rate, so 0.5 s
        // are 4000 bytes. The head has 44 bytes, and the first length leaves out 8 of them, hence
        // 36 + size.
        int size = (int)(seconds * rate);
        byte[] head = [.. "RIFF"u8, .. BitConverter.GetBytes(36 + size), .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, .. BitConverter.GetBytes(rate),
            .. BitConverter.GetBytes(rate), 1, 0, 8, 0, .. "data"u8, .. BitConverter.GetBytes(size)];
        return new("tone", ".wav", [.. head, .. new byte[size]]);
    }

    sealed class Ear : ISoundDevice
    {
        readonly List<Heard> m_heard = [];

        public IEnumerable<float> Sounds => m_heard.Select(heard => heard.Volume);

        public List<float> Volumes => [.. Sounds];

        public Heard Last => m_heard[^1];

        /// <summary>
        /// The returned object is the engine's handle for the sound and comes back in Change, Pan
        /// and Stop.
        /// </summary>
        public object Start(AudioClip clip, bool loop, float volume, float pitch)
        {
            Heard heard = new() { Volume = volume, Pitch = pitch };
            m_heard.Add(heard);
            return heard;
        }

        public void Change(object sound, float volume, float pitch) => (((Heard)sound).Volume, ((Heard)sound).Pitch) = (volume, pitch);

        public void Pan(object sound, float pan) => ((Heard)sound).Pan = pan;

        public void Stop(object sound) => m_heard.Remove((Heard)sound);

        public void Update()
        {
        }

        public void Dispose()
        {
        }

        public sealed class Heard
        {
            public float Volume, Pitch, Pan;
        }
    }
}
