namespace Ardo.Engine;

/// <summary>Outputs sounds. <see cref="Sounds"/> decides which sounds play, for how long and how loud.</summary>
interface ISoundDevice : IDisposable
{
    /// <summary>Starts a sound and returns its handle, or null if the clip can't be played.</summary>
    object? Start(AudioClip clip, bool loop, float volume, float pitch);

    void Change(object sound, float volume, float pitch);

    /// <summary>Moves a sound to the left, -1, or to the right, 1.</summary>
    void Pan(object sound, float pan)
    {
    }

    void Stop(object sound);

    /// <summary>Returns the playback time of a looping sound in seconds, or null if the device can't tell.</summary>
    double? Heard(object sound) => null;

    /// <summary>Sets the playback time of a looping sound.</summary>
    void Seek(object sound, double seconds)
    {
    }

    /// <summary>Called once a frame.</summary>
    void Update();
}
