namespace Ardo.World;

// Rain and snow go where the player looks.
public sealed partial class CameraHandler
{
    Node? m_weather;

    /// <summary>Shows a weather round the camera instead of the one before.</summary>
    public void SetWeather(Node? weatherObj)
    {
        if (weatherObj == m_weather.Live()) return;
        if (m_weather.Live() is { } before)
        {
            before.Active = false;
            before.SetParent(null);
        }
        m_weather = weatherObj;
        weatherObj?.Active = true;
    }

    /// <summary>It keeps upright, wherever the camera turns.</summary>
    protected override void LateStep()
    {
        if (m_weather.Live() is { } weather && MainCamera is { } main) weather.Position = main.Node.Position;
    }
}
