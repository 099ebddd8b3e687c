namespace Ardo.Engine;

/// <summary>A film made of still pictures and a sound.</summary>
sealed class Movie(List<(float Time, Texture Picture)> pictures, AudioClip? sound, float length) : EngineObject
{
    public AudioClip? Sound => sound;

    /// <summary>In seconds.</summary>
    public float Length => length;

    /// <summary>The picture that stands at this time.</summary>
    public Texture? At(double time)
    {
        Texture? shown = null;
        foreach ((float start, Texture picture) in pictures)
            if (start <= time || shown == null)
                shown = picture;
        return shown;
    }
}
