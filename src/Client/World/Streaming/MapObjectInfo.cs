using Ardo.Assets;
using Ardo.Options;

namespace Ardo.World;

/// <summary>Everything that stands in a map, and where its ground lies in the light maps.</summary>
public sealed class MapObjectInfo
{
    /// <summary>Metres up to which the objects of each display level are seen: usually, and where the player saves work.</summary>
    static readonly int[] m_worldPropVisibleDistace = [30, 50, 80, 80, 200], m_worldPropVisibleDistaceLowest = [15, 25, 40, 40, 100];

    public List<Data> m_MapDatas = [];

    /// <summary>Paths of the templates by their names.</summary>
    public Dictionary<string, string> m_Objets = [];

    public List<GroundInfo> m_GroundInfos = [];

    public static int GetDistance(WorldPropObject.WorldPropDisplayLevel nLayerLevel) =>
        (GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.SET_FAR) ? m_worldPropVisibleDistace : m_worldPropVisibleDistaceLowest)[(int)nLayerLevel];

    public IEnumerable<Data> GetMapData(int nChunk) => m_MapDatas.Where(data => data.chunk == nChunk);

    /// <summary>None for a part of the ground that has no light map.</summary>
    public GroundInfoElement? GetGroundElement(int nChunk, string name) =>
        m_GroundInfos.Find(info => info.chunk == nChunk)?.groundElements.Find(element => element.name == name) is { lightmapIndex: >= 0 } found ? found : null;

    /// <summary>The template of this name.</summary>
    public Node? GetResource(string name)
    {
        if (m_Objets.TryGetValue(name, out string? path)) return RuntimeObjectManager.Instance?.Load<Node>(path);
        Debug.LogErrorFormat("MapObjectInfo GetResource: m_Objets name : {0} is null!!", name);
        return null;
    }

    /// <summary>One object: which, where, and how far it is seen.</summary>
    public sealed class Data
    {
        public string name = "", sceneLayer = "Default";
        public int id, chunk, lightmapIndex = -1;
        public float[] position = [0, 0, 0], scale = [1, 1, 1], rotation = [0, 0, 0, 1], lightmapScaleOffset = [0, 0, 0, 0];
        public WorldPropObject.WorldPropDisplayLevel layerLevel;

        public Vector3 Position => new(position);

        /// <summary>Puts an object where this one stands.</summary>
        public void Place(Node obj)
        {
            (obj.Position, obj.Rotation, obj.LocalScale) = (Position, new(rotation[0], rotation[1], rotation[2], rotation[3]), new(scale));
            obj.SetLayer(sceneLayer);
        }
    }

    public sealed class GroundInfo
    {
        public int chunk;
        public List<GroundInfoElement> groundElements = [];
    }

    public sealed class GroundInfoElement
    {
        public string name = "";
        public int lightmapIndex = -1;
        public float[] lightmapScaleOffset = [0, 0, 0, 0];
    }
}
