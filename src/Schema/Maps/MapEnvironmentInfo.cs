using System.Numerics;
using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>The areas of a map, each with its sky, light and weather.</summary>
public sealed class MapEnvironmentInfo
{
    [JsonInclude] float m_fSkyboxRotateion;
    [JsonInclude] List<Data> m_listEnvironmentData = [];
    [JsonInclude] string m_envSoundInfo = "";

    public float SkyboxRotation => m_fSkyboxRotateion;

    public int EnvironmentCount => m_listEnvironmentData.Count;

    /// <summary>The name of the sound zones that go with these areas, in the map's folder.</summary>
    public string EnvironmentSoundInfo { get => m_envSoundInfo; set => m_envSoundInfo = value; }

    public IEnumerable<Data> GetEnviIter() => m_listEnvironmentData;

    /// <summary>An empty area beyond the last one.</summary>
    public Data GetDataByIndex(int nIndex) => m_listEnvironmentData.ElementAtOrDefault(nIndex);

    public void AddData(Data data) => m_listEnvironmentData.Add(data);

    public bool DelData(Data data) => m_listEnvironmentData.Remove(data);

    public void ClearData() => m_listEnvironmentData.Clear();

    public void SetSkyboxRotation(float fRotation) => m_fSkyboxRotateion = fRotation;

    public record struct Data
    {
        public EnvironmentInfo? EnviInfo;

        public int EnvironmentMetaId;

        /// <summary>The weather under which the area is so; 0 for any that has no area of its own here.</summary>
        public int WeatherMetaId;

        /// <summary>The corners, in hundreds of metres eastwards from x = −50 and southwards from z = 50.</summary>
        public Vector2 BeginPosition, EndPosition;
    }
}
