namespace Ardo.Engine;

/// <summary>Makes sounds audible. What plays, how long and how loud is decided without it.</summary>
interface ISoundDevice : IDisposable
{
    /// <summary>Gives the playing sound, or null when the clip can't be played.</summary>
    object? Start(AudioClip clip, bool loop, float volume, float pitch);

    void Change(object sound, float volume, float pitch);

    void Stop(object sound);

    /// <summary>How many seconds of an endless sound have been heard, where the device can tell.</summary>
    double? Heard(object sound) => null;

    /// <summary>Lets an endless sound go on from another place.</summary>
    void Seek(object sound, double seconds)
    {
    }

    /// <summary>Once a frame.</summary>
    void Update();
}
