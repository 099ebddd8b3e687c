namespace Ardo.Engine;

/// <summary>A film that consists of still pictures and a sound.</summary>
sealed class Movie(List<(float Time, Texture Picture)> pictures, AudioClip? sound, float length) : EngineObject
{
    public AudioClip? Sound => sound;

    /// <summary>Length in seconds.</summary>
    public float Length => length;

    /// <summary>Returns the picture for a time in seconds.</summary>
    public Texture? At(double time)
    {
        Texture? shown = null;
        foreach ((float start, Texture picture) in pictures)
            if (start <= time || shown == null)
                shown = picture;
        return shown;
    }
}
