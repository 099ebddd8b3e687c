using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>
/// Plays sounds on the system's audio device. Short sounds are decoded once and can play several times at once; long and looping ones are streamed.
/// </summary>
public sealed class SoundOutput : ISoundDevice
{
    const float LongestShort = 12;
    const double KeepUnused = 60;

    /// <summary>Interval in milliseconds at which the streams are refilled. Their buffers last much longer.</summary>
    const int RefillInterval = 50;

    readonly Dictionary<AudioClip, Unpacked> m_short = [];

    /// <summary>The playing sounds. Locked while the list or the position in a stream changes, since another thread refills the streams.</summary>
    readonly List<Playing> m_playing = [];

    volatile bool m_closed;

    SoundOutput() => new Thread(Refill) { Name = "Music", IsBackground = true, Priority = ThreadPriority.AboveNormal }.Start();

    /// <summary>Makes the engine play its sounds on the audio device; returns false if there is none.</summary>
    public static bool Open()
    {
        if (MayExist())
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.Error);
            Raylib.SetAudioStreamBufferSizeDefault(8192); // A large buffer, so that a busy processor doesn't interrupt the music.
            Raylib.InitAudioDevice();
        }
        if (!Raylib.IsAudioDeviceReady()) // Without a device, playing a sound would crash the process.
        {
            Log.Warning("There is no sound device: the game plays silently");
            return false;
        }
        App.System<Sounds>().Device = new SoundOutput();
        return true;
    }

    object? ISoundDevice.Start(AudioClip clip, bool loop, float volume, float pitch)
    {
        Playing? playing = loop || clip.Length > LongestShort ? Stream.Open(clip, loop) : Unpack(clip) is { } unpacked ? new Alias(unpacked) : null;
        if (playing == null)
            return null;
        playing.Change(volume, pitch);
        playing.Start();
        lock (m_playing)
            m_playing.Add(playing);
        return playing;
    }

    void ISoundDevice.Change(object sound, float volume, float pitch) => ((Playing)sound).Change(volume, pitch);

    void ISoundDevice.Pan(object sound, float pan) => ((Playing)sound).Pan(0.5f - (pan / 2)); // Raylib's 1 is the left side.

    void ISoundDevice.Stop(object sound)
    {
        lock (m_playing)
        {
            if (m_playing.Remove((Playing)sound))
                ((Playing)sound).Free();
        }
    }

    double? ISoundDevice.Heard(object sound) => ((Playing)sound).Heard;

    void ISoundDevice.Seek(object sound, double seconds)
    {
        lock (m_playing)
            ((Playing)sound).Seek((float)seconds);
    }

    void ISoundDevice.Update()
    {
        double now = App.Loop.Clock.RealTime;
        foreach ((AudioClip clip, Unpacked unpacked) in m_short)
        {
            if (unpacked.Users > 0)
                unpacked.LastUsed = now;
            else if (now > unpacked.LastUsed + KeepUnused && m_short.Remove(clip)) // Removing entries while iterating over a Dictionary is allowed.
                Raylib.UnloadSound(unpacked.Sound);
        }
    }

    void IDisposable.Dispose()
    {
        m_closed = true;
        lock (m_playing)
        {
            foreach (Playing playing in m_playing)
                playing.Free();
            m_playing.Clear();
        }
        foreach (Unpacked unpacked in m_short.Values)
            Raylib.UnloadSound(unpacked.Sound);
        Raylib.CloseAudioDevice();
    }

    // Whether there may be an audio device. Opening one where there is none would fill the terminal with error messages of the sound system.
    static bool MayExist()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile),
            run = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run/none";
        return (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any())
            || Path.Exists($"{run}/pulse/native") || Path.Exists($"{run}/pipewire-0") || File.Exists($"{home}/.asoundrc")
            || Environment.GetEnvironmentVariable("PULSE_SERVER") != null || Environment.GetEnvironmentVariable("ALSA_CONFIG_PATH") != null;
    }

    // Refills the streams on a thread of its own, so that the music goes on while the game hangs.
    void Refill()
    {
        for (; !m_closed; Thread.Sleep(RefillInterval))
            lock (m_playing)
                foreach (Playing playing in m_playing)
                    playing.Refill();
    }

    Unpacked? Unpack(AudioClip clip)
    {
        if (m_short.TryGetValue(clip, out Unpacked? known))
            return known;
        Wave wave = Raylib.LoadWaveFromMemory(clip.Ending, clip.Bytes);
        if (!Raylib.IsWaveValid(wave))
        {
            Log.Error($"The sound {clip.Name} can't be unpacked");
            return null;
        }
        Unpacked unpacked = new(Raylib.LoadSoundFromWave(wave)) { LastUsed = App.Loop.Clock.RealTime };
        Raylib.UnloadWave(wave);
        return m_short[clip] = unpacked;
    }

    sealed class Unpacked(Sound sound)
    {
        public readonly Sound Sound = sound;
        public int Users;
        public double LastUsed;
    }

    abstract class Playing
    {
        public abstract void Start();

        public abstract void Change(float volume, float pitch);

        public abstract void Pan(float pan);

        public virtual double? Heard => null;

        public virtual void Seek(float seconds)
        {
        }

        public virtual void Refill()
        {
        }

        public abstract void Free();
    }

    sealed class Alias : Playing
    {
        readonly Unpacked m_unpacked;
        readonly Sound m_sound;

        public Alias(Unpacked unpacked)
        {
            m_unpacked = unpacked;
            m_unpacked.Users++;
            m_sound = Raylib.LoadSoundAlias(unpacked.Sound);
        }

        public override void Start() => Raylib.PlaySound(m_sound);

        public override void Change(float volume, float pitch)
        {
            Raylib.SetSoundVolume(m_sound, volume);
            Raylib.SetSoundPitch(m_sound, pitch);
        }

        public override void Pan(float pan) => Raylib.SetSoundPan(m_sound, pan);

        public override void Free()
        {
            Raylib.StopSound(m_sound);
            Raylib.UnloadSoundAlias(m_sound);
            m_unpacked.Users--;
        }
    }

    sealed class Stream : Playing
    {
        readonly GCHandle m_bytes; // Pinned, since the stream reads from this array while it plays.
        readonly Music m_music;

        Stream(GCHandle bytes, Music music) => (m_bytes, m_music) = (bytes, music);

        public static unsafe Stream? Open(AudioClip clip, bool loop)
        {
            var bytes = GCHandle.Alloc(clip.Bytes, GCHandleType.Pinned);
            Music music;
            fixed (byte* ending = Encoding.ASCII.GetBytes(clip.Ending + "\0"))
                music = Raylib.LoadMusicStreamFromMemory((sbyte*)ending, (byte*)bytes.AddrOfPinnedObject(), clip.Bytes.Length);
            if (!Raylib.IsMusicValid(music))
            {
                bytes.Free();
                Log.Error($"The sound {clip.Name} can't be streamed");
                return null;
            }
            music.Looping = loop;
            return new(bytes, music);
        }

        public override void Start() => Raylib.PlayMusicStream(m_music);

        public override void Change(float volume, float pitch)
        {
            Raylib.SetMusicVolume(m_music, volume);
            Raylib.SetMusicPitch(m_music, pitch);
        }

        public override void Pan(float pan) => Raylib.SetMusicPan(m_music, pan);

        public override double? Heard => Raylib.GetMusicTimePlayed(m_music);

        public override void Seek(float seconds) => Raylib.SeekMusicStream(m_music, seconds);

        public override void Refill() => Raylib.UpdateMusicStream(m_music);

        public override void Free()
        {
            Raylib.StopMusicStream(m_music);
            Raylib.UnloadMusicStream(m_music);
            m_bytes.Free();
        }
    }
}
