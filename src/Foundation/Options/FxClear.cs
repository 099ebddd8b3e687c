namespace Ardo.Options;

/// <summary>Positions a played effect and ends it after its play time, which also passes while the game is paused.</summary>
public sealed class FxClear : Component
{
    /// <summary>The play time in seconds.</summary>
    public float ClearTime = 2;

    EffectPlayTypes m_EffectPlayType;
    Node? m_rootTr;
    float m_curTime;
    bool m_bAttached, m_bUIEffect;
    Vector3 m_offset, m_rot, m_scale;
    int m_ownerDbId;

    /// <summary>Scale and layer of the effect's template. They are restored before each use, since an earlier use may have changed them.</summary>
    (Vector3 Scale, int Layer)? m_own;

    public int ownerDbId => m_ownerDbId;

    public void Initialize(PlayEffectInfo info)
    {
        // The effect stays deactivated until it is in place, so that its particles start there.
        Node.Active = false;
        m_own ??= (Node.LocalScale, Node.Layer);
        Node.LocalScale = m_own.Value.Scale;
        if (Node.Layer != m_own.Value.Layer) Node.SetLayer(m_own.Value.Layer);
        Take(info);
        SyncTr();
        Enabled = Node.Active = true;
        foreach (WidgetTween tween in Node.GetAll<WidgetTween>(below: true))
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
    }

    public void Release() => Take(new() { playEffectType = m_EffectPlayType });

    public void Restore()
    {
        if (m_EffectPlayType == EffectPlayTypes.None) Node.Destroy(now: true);
        else EffectManager.Instance.RestoreEffect(this);
    }

    protected override void OnCreated()
    {
        if (ClearTime <= float.Epsilon && m_own is null) m_EffectPlayType = EffectPlayTypes.Loop;
    }

    protected override void Update()
    {
        m_curTime += Clock.RealDelta;
        if (m_EffectPlayType != EffectPlayTypes.Loop && m_curTime >= ClearTime) Restore();
    }

    protected override void OnDestroyed() => Release();

    void Take(in PlayEffectInfo info)
    {
        (m_EffectPlayType, m_rootTr, m_offset, m_rot, m_scale) = (info.playEffectType, info.rootTr, info.posOffset, info.rot, info.scale);
        (m_ownerDbId, m_bAttached, m_bUIEffect, m_curTime) = (info.dbId, info.bAttached, info.bUIEffect, 0);
    }

    void SyncTr()
    {
        if (m_rootTr.Live() is not { } root) Node.Position = m_offset;
        else
        {
            // An unattached effect is turned around to face the viewer.
            Node.LocalRotation = m_bAttached ? root.Rotation : root.Rotation * SpaceMath.Look(-Vector3.UnitZ);
            Node.Position = root.Position + Vector3.Transform(m_offset, root.Rotation);
            if (m_bAttached) Node.SetParent(root);
            if (m_bAttached && m_bUIEffect) Node.LocalPosition = m_offset;
        }
        if (!SpaceMath.IsNear(m_rot, default)) Node.Angles = m_rot;
        if (!SpaceMath.IsNear(m_scale, default)) Node.LocalScale = m_scale;
    }
}
