using System.Text.Json.Serialization;
using Ardo.Assets;
using Ardo.Options;

namespace Ardo.World;

/// <summary>All objects of a map, and where its ground is in the light maps.</summary>
public sealed class MapObjectInfo
{
    /// <summary>Visible distance in metres of each display level: with the graphics option for the far plane, and without it.</summary>
    static readonly int[] m_worldPropVisibleDistace = [30, 50, 80, 80, 200], m_worldPropVisibleDistaceLowest = [15, 25, 40, 40, 100];

    /// <summary>The last id that was assigned to an object.</summary>
    public int m_GenerateID;

    [JsonInclude] List<Data> m_MapDatas = [];
    [JsonInclude] Objets m_Objets = [];
    [JsonInclude] List<GroundInfo> m_GroundInfos = [];
    [JsonInclude] float m_UnitFadeDistance = 20;

    public IReadOnlyList<Data> MapDatas => m_MapDatas;

    public int MapDataTotalCount => m_MapDatas.Count;

    public IReadOnlyList<GroundInfo> GroundInfos => m_GroundInfos;

    public int GroundCount => m_GroundInfos.Count;

    /// <summary>The paths of all object templates.</summary>
    public List<string> ObjectsList => [.. m_Objets.Values];

    public int ObjectTotalCount => m_Objets.Count;

    public float UnitFadeDistance => m_UnitFadeDistance;

    public static int GetDistance(WorldPropObject.WorldPropDisplayLevel nLayerLevel)
    {
        bool isFar = GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.SET_FAR);
        return (isFar ? m_worldPropVisibleDistace : m_worldPropVisibleDistaceLowest)[(int)nLayerLevel];
    }

    public List<Data> GetMapData(int nChunk) => m_MapDatas.FindAll(data => data.chunk == nChunk);

    /// <summary>Returns the ground data of a chunk; empty if it has none.</summary>
    public GroundInfo GetGroundInfo(int nChunk) => m_GroundInfos.Find(info => info.chunk == nChunk) ?? new();

    /// <summary>Returns the data of a part of the ground; empty and without a light map if it has none.</summary>
    public GroundInfoElement GetGroundElement(int nChunk, string name) =>
        GetGroundInfo(nChunk).groundElements.Find(element => element.name == name) ?? new();

    /// <summary>Returns the path of a template; null if the name is unknown.</summary>
    public string? GetResourcePath(string name) => m_Objets.GetValueOrDefault(name);

    public Node? GetResource(string name)
    {
        if (GetResourcePath(name) is { } path) return RuntimeObjectManager.Instance?.Load<Node>(path);
        Debug.LogErrorFormat("MapObjectInfo GetResource: m_Objets name : {0} is null!!", name);
        return null;
    }

    /// <summary>Whether there is a template for every object.</summary>
    public bool ResourceDataVerification()
    {
        List<Data> lacking = m_MapDatas.FindAll(data => !m_Objets.ContainsKey(data.name));
        foreach (Data data in lacking) Debug.LogErrorFormat("resource data not found : {0}", data.name);
        return lacking.Count == 0;
    }

    /// <summary>The paths of object templates, by their names.</summary>
    public sealed class Objets : Dictionary<string, string>;

    /// <summary>A named mesh and its place in a light map; an index of −1 means that it has none.</summary>
    public abstract class LightMappedMesh
    {
        public string name = "";
        public int lightmapIndex = -1;
        public Vector4 lightmapScaleOffset;

        public void Light(Renderer? renderer)
        {
            if (renderer is not null) (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (lightmapIndex, lightmapScaleOffset);
        }
    }

    /// <summary>An object of the map: its template, position and display level.</summary>
    public sealed class Data : LightMappedMesh
    {
        public string sceneLayer = "Default";
        public int id, chunk, batchingVolumeIndex;
        public Vector3 position, scale = Vector3.One;
        public Vector4 rotation = Vector4.UnitW;
        public WorldPropObject.WorldPropDisplayLevel layerLevel;

        /// <summary>Moves a node to the position of this object.</summary>
        public void Place(Node obj)
        {
            (obj.Position, obj.Rotation, obj.LocalScale) = (position, rotation.AsQuaternion(), scale);
            obj.SetLayer(sceneLayer);
        }
    }

    public sealed class GroundInfo
    {
        public int chunk;
        public List<GroundInfoElement> groundElements = [];
        public List<CombinedInfoElement> combinedElement = [];
    }

    /// <summary>A mesh of a chunk's ground, with the names of the scene and the materials from which it was made.</summary>
    public sealed class GroundInfoElement : LightMappedMesh
    {
        public string sceneName = "", matName = "";
        public List<string> sub_matNames = [];
    }

    /// <summary>A mesh of the scene that was combined when the map was built.</summary>
    public sealed class CombinedInfoElement : LightMappedMesh;
}
