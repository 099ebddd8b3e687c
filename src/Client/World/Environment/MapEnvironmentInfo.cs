namespace Ardo.World;

/// <summary>The areas of a map, each with its sky, light and weather.</summary>
public sealed class MapEnvironmentInfo
{
    public float m_fSkyboxRotateion;
    public List<Data> m_listEnvironmentData = [];

    public sealed class Data
    {
        public EnvironmentInfo? EnviInfo;

        /// <summary>The weather under which the area is so; 0 for any that has no area of its own here.</summary>
        public int WeatherMetaId;

        /// <summary>The corners, in hundreds of metres from the map's north-western one.</summary>
        public float[] BeginPosition = [0, 0], EndPosition = [0, 0];
    }
}
