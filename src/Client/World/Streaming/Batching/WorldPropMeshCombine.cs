/*
 * Collects renderers by instance id and draws them through one CombinedRenderer. CombineGroup
 * calls Init, then SetMaterial, then adds objects. Adding only records an object and raises
 * IsChanged; Combine later builds the mesh and switches the single renderers off, and removing
 * switches one on again. After CleanUp the material is null, so adding, removing and combining do
 * nothing.
 */
namespace Ardo.World;

/// <summary>The objects of one volume that share a material. They are rendered as one mesh.</summary>
public sealed class WorldPropMeshCombine : Component
{
    const string MESH_NAME_PREFIX = "combine_", TERRAIN = "Background_Terrain";

    readonly Dictionary<int, MeshRenderer> m_combineTargets = [];
    readonly List<MeshRenderer> m_combineInstances = [];

    CombinedRenderer? m_meshRenderer;
    Material? m_material;
    bool m_isTerrainLayer;

    /// <summary>Whether objects were added or removed since the meshes were last combined.</summary>
    public bool IsChanged { get; private set; }

    public void Init(int lightMapIndex, MeshRenderer source)
    {
        m_meshRenderer = Node.GetOrAddComponent<CombinedRenderer>();
        (m_meshRenderer.LightMapIndex, m_meshRenderer.LightMapScaleOffset) = (lightMapIndex, source.LightMapScaleOffset);
        Node.Layer = Layers.Index("Background_Static");
    }

    /// <summary>
    /// Needs Init first: without a renderer the whole assignment is skipped, so m_material stays
    /// null too and AddCombineElem refuses every object.
    /// </summary>
    public void SetMaterial(Material material) => m_meshRenderer?.SharedMaterial = m_material = material;

    public bool IsEmpty() => m_combineTargets.Count == 0;

    /// <summary>Adds an object, which is rendered separately until the meshes are combined again. Returns false if it can't be combined.</summary>
    public bool AddCombineElem(Node obj)
    {
        if (m_material is null) return false;
        // A single terrain object makes Combine move the whole node to the terrain layer, and the
        // flag is never reset.
        m_isTerrainLayer |= obj.Layer == Layers.Index(TERRAIN);
        if (obj.Get<MeshRenderer>() is not { Mesh: not null } renderer || !m_combineTargets.TryAdd(obj.InstanceId, renderer)) return false;
        obj.SetParent(Node);
        return IsChanged = true;
    }

    public void RemoveCombineElem(Node obj)
    {
        if (m_material is null || !m_combineTargets.Remove(obj.InstanceId, out MeshRenderer? renderer)) return;
        IsChanged = true;
        m_meshRenderer?.Remove(renderer);
        obj.SetParent(null);
        // Combine had switched this renderer off, so the separated object would otherwise stay
        // invisible.
        renderer.Enabled = true;
        obj.Get<WorldPropObject>()?.BatchingUndo();
    }

    public void Combine()
    {
        IsChanged = false;
        if (IsEmpty() || m_meshRenderer is null || m_material is null) return;
        if (m_isTerrainLayer) Node.Layer = Layers.Index(TERRAIN);
        m_combineInstances.Clear();
        // Destroyed renderers are left out of the mesh but stay in m_combineTargets, so IsEmpty
        // still counts them.
        m_combineInstances.AddRange(m_combineTargets.Values.Where(renderer => renderer.Live() is not null));
        if (!m_meshRenderer.Combine(MESH_NAME_PREFIX + m_material.Name, m_combineInstances))
        {
            Debug.LogWarningFormat(
                "배칭된 메쉬의 인덱스 갯수가 많습니다. 배경파트 확인해주세요 : {0} : inedx count : {1}",
                Node.Name, m_combineInstances.Sum(renderer => renderer.Mesh!.Triangles.Length));
        }
        // The combined mesh now shows these objects; left on, they would be drawn twice.
        foreach (MeshRenderer renderer in m_combineInstances) renderer.Enabled = false;
    }

    public void CleanUp()
    {
        Node.SetParent(null);
        m_meshRenderer?.Enabled = false;
        (m_meshRenderer, m_material) = (null, null);
    }
}
