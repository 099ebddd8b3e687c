using System.Numerics;
using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>The areas of a map, each with its environment.</summary>
public sealed class MapEnvironmentInfo
{
    [JsonInclude] float m_fSkyboxRotateion;
    [JsonInclude] List<Data> m_listEnvironmentData = [];
    [JsonInclude] string m_envSoundInfo = "";

    public float SkyboxRotation => m_fSkyboxRotateion;

    public int EnvironmentCount => m_listEnvironmentData.Count;

    /// <summary>Name of the sound zones for these areas, in the map's folder.</summary>
    public string EnvironmentSoundInfo { get => m_envSoundInfo; set => m_envSoundInfo = value; }

    public IEnumerable<Data> GetEnviIter() => m_listEnvironmentData;

    /// <summary>Returns the area with this index; an empty one if there is none.</summary>
    public Data GetDataByIndex(int nIndex) => m_listEnvironmentData.ElementAtOrDefault(nIndex);

    public void AddData(Data data) => m_listEnvironmentData.Add(data);

    public bool DelData(Data data) => m_listEnvironmentData.Remove(data);

    public void ClearData() => m_listEnvironmentData.Clear();

    public void SetSkyboxRotation(float fRotation) => m_fSkyboxRotateion = fRotation;

    public record struct Data
    {
        public EnvironmentInfo? EnviInfo;

        public int EnvironmentMetaId;

        /// <summary>The weather in which the area has this environment. An entry with 0 is used for all weathers that have no entry.</summary>
        public int WeatherMetaId;

        /// <summary>The area's corners in units of 100 metres, eastwards from x = −50 and southwards from z = 50.</summary>
        public Vector2 BeginPosition, EndPosition;
    }
}
