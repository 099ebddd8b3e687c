namespace Ardo.World;

/// <summary>The sound of a weather: it begins and ends with it.</summary>
public sealed class WeatherSound : SoundBound
{
    protected override void OnEnabled() => Play();
}
