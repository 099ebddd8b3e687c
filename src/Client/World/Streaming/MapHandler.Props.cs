using Ardo.Options;

namespace Ardo.World;

// Trees, houses and rocks: which of them are in sight, and which hide the player's character.
public sealed partial class MapHandler
{
    /// <summary>Things that one look from the camera meets at most.</summary>
    const int MOST_HITS = 3;

    /// <summary>The body behind the camera's look, where the character has no collider of its own.</summary>
    const float BODY_RADIUS = 0.3f, BODY_MIDDLE = 1;

    readonly List<WorldPropObject> m_worldPropList = [], m_toRemoveList = [];
    readonly HashSet<Node> m_collideTransformList = [];
    readonly Hit[] m_hitResults = new Hit[MOST_HITS];
    readonly int m_alphaLayerMask = Layers.Mask("Background_ViewBlock_AlphaBlend");
    readonly BatchingSystem m_batchingSystem = new();

    uint batchingIdx;

    internal IReadOnlyList<WorldPropObject> Props => m_worldPropList;

    public static bool IsVisibleProp(WorldPropObject prop) =>
        PlayerPlace is { } here && Vector3.Distance(here, prop.Node.Position) < MapObjectInfo.GetDistance(prop.WorldPropLevel);

    /// <summary>Gives a thing back at the end of the next look round.</summary>
    public void RequestRemove(WorldPropObject prop) => m_toRemoveList.Add(prop);

    public void RequestBatchingIn(WorldPropObject prop) => m_batchingSystem.Add(prop);

    public void RequestBatchingOut(WorldPropObject prop) => m_batchingSystem.Remove(prop);

    void AddProp(WorldPropObject prop, MapObjectInfo.Data data)
    {
        (prop.BatchingIdx, prop.MapObjectID, prop.WorldPropLevel) = (++batchingIdx, data.id, data.layerLevel);
        prop.SaveOrginal();
        m_worldPropList.Add(prop);
        prop.SetState(m_fullLoadTime > 0 ? WorldPropObject.WorldPropState.BatchingIn : WorldPropObject.WorldPropState.FadeIn);
    }

    void ProcessProp()
    {
        foreach (WorldPropObject prop in m_worldPropList)
            if (prop.m_currentState == WorldPropObject.WorldPropState.Idle && !IsVisibleProp(prop)) prop.RequestSetTargetState(WorldPropObject.WorldPropState.InActive);
    }

    /// <summary>Lets things be seen through while they hide the character; without that option everything is as it was.</summary>
    void ProcessAlphaBlend()
    {
        m_collideTransformList.Clear();
        if (GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE)) FindObjBetweenPCnCam();
        foreach (WorldPropObject prop in m_worldPropList)
        {
            bool isClear = prop.m_currentState is WorldPropObject.WorldPropState.Transparent or WorldPropObject.WorldPropState.ProcessTransparent;
            if (m_collideTransformList.Contains(prop.Node) != isClear)
                prop.RequestSetTargetState(isClear ? WorldPropObject.WorldPropState.Opaque : WorldPropObject.WorldPropState.Transparent);
        }
    }

    void FindObjBetweenPCnCam()
    {
        if (UnitManager.Instance?.PC is not { } pc || CameraHandler.Instance?.MainCamera is not { } camera) return;
        CapsuleCollider? body = pc.Node.GetBelow<CapsuleCollider>();
        Vector3 origin = body is null ? pc.p_Transform.Position + Vector3.UnitY * BODY_MIDDLE : body.Bounds.Center, way = camera.Node.Position - origin;
        int count = Physics.CastSphere(new(origin, way), body?.Radius ?? BODY_RADIUS, way.Length(), m_alphaLayerMask, m_hitResults);
        foreach (Hit hit in m_hitResults.AsSpan(0, count)) m_collideTransformList.Add(hit.Collider.Node);
    }
}
