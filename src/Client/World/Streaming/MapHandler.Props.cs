using Ardo.Options;
using static Ardo.World.WorldPropObject;

namespace Ardo.World;

// Static objects such as trees, houses and rocks: which are visible, and which cover the player's character.
public sealed partial class MapHandler
{
    internal const string strAlphaLayer = "Background_ViewBlock_AlphaBlend";

    /// <summary>How many objects a ray from the camera can hit at most.</summary>
    const int MOST_HITS = 3;

    /// <summary>The radius of the character's body and the height of its centre, in metres, if the character has no collider.</summary>
    const float BODY_RADIUS = 0.3f, BODY_MIDDLE = 1;

    /// <summary>Distance in metres within which a boss is kept visible, too, and the heights at which that is checked, as shares of his height.</summary>
    const float BOSS_DISTANCE = 20, LOW = 0.25f, HIGH = 0.75f;

    /// <summary>Objects within this distance of the camera, in metres, become transparent, because they would fill half the picture.</summary>
    const float LENS = 3;

    /// <summary>Radius in metres around the camera in which no leaves are rendered: the first if whole trees can become transparent, else the second.</summary>
    const float CUT = 1.2f, WIDE_CUT = 5.5f;

    /// <summary>The graphics option that makes objects in the way transparent; 0 if it is off.</summary>
    public long m_option;

    readonly List<WorldPropObject> m_worldPropList = [], m_toRemoveList = [];
    readonly List<Transform> m_collideTransformList = [];
    readonly Hit[] m_hitResults = new Hit[MOST_HITS];
    readonly int m_alphaLayerMask = Layers.Mask(strAlphaLayer);

    Transform? m_CameraTrans;
    CapsuleCollider? m_collider;
    Ray m_ray;
    uint batchingIdx;

    internal IReadOnlyList<WorldPropObject> Props => m_worldPropList;

    public static bool IsVisibleProp(WorldPropObject prop) =>
        PlayerPlace is { } here && Vector3.Distance(here, prop.Node.Position) < MapObjectInfo.GetDistance(prop.WorldPropLevel);

    /// <summary>Whether a place is behind the camera, ignoring heights.</summary>
    public bool IsFaded(Vector3 position) =>
        m_CameraTrans.Live() is { } eye && Vector3.Dot(eye.Forward, (position - eye.Position) with { Y = 0 }) < 0;

    /// <summary>Removes an object at the end of the current check.</summary>
    public void RequestRemove(WorldPropObject prop) => m_toRemoveList.Add(prop);

    public void RequestBatchingIn(Node obj) => m_batchingSystem?.Add(obj);

    public void RequestBatchingOut(Node obj) => m_batchingSystem?.Remove(obj);

    void OnWorldPropAlphaBlendOptionChanged(long option)
    {
        m_option = option;
        Material.SetGlobal("_LeafCut", option == GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE ? CUT : WIDE_CUT);
    }

    void AddProp(WorldPropObject prop, MapObjectInfo.Data data)
    {
        prop.SaveOrginal(prop.Node.Get<WorldObjectFadeInOut>()?.OriginMaterial);
        (prop.BatchingIdx, prop.BatchingVolumeIndex) = (++batchingIdx, data.batchingVolumeIndex);
        (prop.ResourceName, prop.MapObjectID, prop.WorldPropLevel) = (data.name, data.id, data.layerLevel);
        m_worldPropList.Add(prop);
        // An object from the pool may still have its old target state.
        prop.SetTargetState(WorldPropState.Idle);
        prop.SetState(m_fullLoadTime > 0 ? WorldPropState.BatchingIn : WorldPropState.FadeIn);
    }

    void ProcessProp()
    {
        if (PlayerPlace is not { } here) return;
        foreach (WorldPropObject prop in m_worldPropList)
            if (prop.m_currentState == WorldPropState.Idle && !IsVisibleProp(prop)) prop.RequestSetTargetState(WorldPropState.InActive);
        foreach (DynamicObjectInfo info in m_etcObjList)
            if (Vector3.Distance(info.obj.Position, here) > MapObjectInfo.GetDistance(info.nLayerLevel)) m_etcToRemoveList.Add(info);
    }

    /// <summary>Makes objects transparent while they cover the character. Without the graphics option, all become opaque again.</summary>
    void ProcessAlphaBlend()
    {
        m_collideTransformList.Clear();
        if (m_option == GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE) FindObjBetweenPCnCam();
        foreach (WorldPropObject prop in m_worldPropList)
            if (m_collideTransformList.Contains(prop.Node) != prop.IsSeeThrough)
                prop.RequestSetTargetState(prop.IsSeeThrough ? WorldPropState.Opaque : WorldPropState.Transparent);
    }

    void FindBetween(Vector3 seen, Vector3 eye)
    {
        foreach (Hit hit in Physics.CastAll(new(seen, eye - seen), Vector3.Distance(seen, eye), m_alphaLayerMask))
            m_collideTransformList.Add(hit.Collider.Node);
    }

    void FindObjBetweenPCnCam()
    {
        if (UnitManager.Instance?.PC is not { } pc || m_CameraTrans.Live() is not { } eye) return;
        // The collider may belong to a model that is back in the pool.
        if (m_collider.Live() is not { Node.ActiveInTree: true }) m_collider = pc.Node.GetBelow<CapsuleCollider>();
        Vector3 origin = m_collider?.Bounds.Center ?? pc.p_Transform.Position + Vector3.UnitY * BODY_MIDDLE, way = eye.Position - origin;
        m_ray = new(origin, way);
        int count = Physics.CastSphere(m_ray, m_collider?.Radius ?? BODY_RADIUS, way.Length(), m_alphaLayerMask, m_hitResults);
        foreach (Hit hit in m_hitResults.AsSpan(0, count)) m_collideTransformList.Add(hit.Collider.Node);
        // The sphere doesn't hit objects that it touches from the start, such as one on which the character leans.
        FindBetween(origin, eye.Position);
        if (UnitManager.Instance.FindNearestBoss(pc, BOSS_DISTANCE) is { } foe)
        {
            Vector3 foot = foe.p_Transform.Position, up = Vector3.UnitY * (float)foe.p_UnitData.UnitMetaData.Height;
            FindBetween(foot + (up * LOW), eye.Position);
            FindBetween(foot + (up * HIGH), eye.Position);
        }
        foreach (Collider near in Physics.InSphere(eye.Position, LENS, m_alphaLayerMask)) m_collideTransformList.Add(near.Node);
    }
}
