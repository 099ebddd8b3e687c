using System.Text.Json.Serialization;
using Ardo.Assets;
using Ardo.Options;

namespace Ardo.World;

/// <summary>Everything that stands in a map, and where its ground lies in the light maps.</summary>
public sealed class MapObjectInfo
{
    /// <summary>Metres up to which the objects of each display level are seen: usually, and where the player saves work.</summary>
    static readonly int[] m_worldPropVisibleDistace = [30, 50, 80, 80, 200], m_worldPropVisibleDistaceLowest = [15, 25, 40, 40, 100];

    /// <summary>The last id that was given to an object.</summary>
    public int m_GenerateID;

    [JsonInclude] List<Data> m_MapDatas = [];
    [JsonInclude] Objets m_Objets = [];
    [JsonInclude] List<GroundInfo> m_GroundInfos = [];
    [JsonInclude] float m_UnitFadeDistance = 20;

    public IReadOnlyList<Data> MapDatas => m_MapDatas;

    public int MapDataTotalCount => m_MapDatas.Count;

    public IReadOnlyList<GroundInfo> GroundInfos => m_GroundInfos;

    public int GroundCount => m_GroundInfos.Count;

    /// <summary>The paths of all templates.</summary>
    public List<string> ObjectsList => [.. m_Objets.Values];

    public int ObjectTotalCount => m_Objets.Count;

    public float UnitFadeDistance => m_UnitFadeDistance;

    public static int GetDistance(WorldPropObject.WorldPropDisplayLevel nLayerLevel)
    {
        bool isFar = GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.SET_FAR);
        return (isFar ? m_worldPropVisibleDistace : m_worldPropVisibleDistaceLowest)[(int)nLayerLevel];
    }

    public List<Data> GetMapData(int nChunk) => m_MapDatas.FindAll(data => data.chunk == nChunk);

    /// <summary>An empty one for a chunk that has none.</summary>
    public GroundInfo GetGroundInfo(int nChunk) => m_GroundInfos.Find(info => info.chunk == nChunk) ?? new();

    /// <summary>An empty one, without a light map, for a part of the ground that has none.</summary>
    public GroundInfoElement GetGroundElement(int nChunk, string name) =>
        GetGroundInfo(nChunk).groundElements.Find(element => element.name == name) ?? new();

    /// <summary>The path of the template of this name.</summary>
    public string? GetResourcePath(string name) => m_Objets.GetValueOrDefault(name);

    public Node? GetResource(string name)
    {
        if (GetResourcePath(name) is { } path) return RuntimeObjectManager.Instance?.Load<Node>(path);
        Debug.LogErrorFormat("MapObjectInfo GetResource: m_Objets name : {0} is null!!", name);
        return null;
    }

    /// <summary>Whether every object has its template.</summary>
    public bool ResourceDataVerification()
    {
        List<Data> lacking = m_MapDatas.FindAll(data => !m_Objets.ContainsKey(data.name));
        foreach (Data data in lacking) Debug.LogErrorFormat("resource data not found : {0}", data.name);
        return lacking.Count == 0;
    }

    /// <summary>Paths of templates by their names.</summary>
    public sealed class Objets : Dictionary<string, string>;

    /// <summary>Something by its name, and its place in a light map; index −1 is none.</summary>
    public abstract class Lit
    {
        public string name = "";
        public int lightmapIndex = -1;
        public Vector4 lightmapScaleOffset;

        public void Light(Renderer? renderer)
        {
            if (renderer is not null) (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (lightmapIndex, lightmapScaleOffset);
        }
    }

    /// <summary>One object: which, where, and how far it is seen.</summary>
    public sealed class Data : Lit
    {
        public string sceneLayer = "Default";
        public int id, chunk, batchingVolumeIndex;
        public Vector3 position, scale = Vector3.One;
        public Vector4 rotation = Vector4.UnitW;
        public WorldPropObject.WorldPropDisplayLevel layerLevel;

        /// <summary>Puts an object where this one stands.</summary>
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

    /// <summary>A mesh below the piece of a chunk; scene and materials tell where it came from.</summary>
    public sealed class GroundInfoElement : Lit
    {
        public string sceneName = "", matName = "";
        public List<string> sub_matNames = [];
    }

    /// <summary>A mesh of the scene that was merged when the map was made.</summary>
    public sealed class CombinedInfoElement : Lit;
}
