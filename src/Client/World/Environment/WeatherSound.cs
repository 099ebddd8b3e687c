namespace Ardo.World;

/// <summary>The sound of a weather effect. It is silent while a zone loads or a cut-scene plays.</summary>
public sealed class WeatherSound : SoundBound
{
    protected override void Update() => UpdateListener(Node.Position);
}
