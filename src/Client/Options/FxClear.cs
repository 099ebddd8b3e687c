/*
 * Puts an effect in its place once, when Initialize is called, then counts real time in Update
 * until ClearTime is reached. Restore then hands it to EffectManager, which takes it off its list,
 * calls Release and destroys the node.
 */
namespace Ardo.Options;

/// <summary>Places a played effect and ends it after its time, which passes although the game stands still.</summary>
public sealed class FxClear : Component
{
    /// <summary>Seconds that the effect takes.</summary>
    public float ClearTime = 2;

    PlayEffectInfo m_info;
    float m_curTime;

    public int ownerDbId => m_info.dbId;

    public void Initialize(PlayEffectInfo info)
    {
        (m_info, m_curTime) = (info, 0);
        SyncTr();
        Node.Active = true;
    }

    /// <summary>
    /// Only the play type outlives this, so a looping effect still counts as looping; the root and
    /// the owner are let go.
    /// </summary>
    public void Release() => (m_info, m_curTime) = (new() { playEffectType = m_info.playEffectType }, 0);

    public void Restore()
    {
        // An effect of type None is destroyed here directly, without going through the manager's
        // list.
        if (m_info.playEffectType == EffectPlayTypes.None) Node.Destroy(now: true);
        else EffectManager.Instance?.RestoreEffect(this);
    }

    protected override void OnCreated()
    {
        if (ClearTime <= float.Epsilon) m_info.playEffectType = EffectPlayTypes.Loop;
    }

    protected override void Update()
    {
        m_curTime += Clock.RealDelta;
        if (m_info.playEffectType != EffectPlayTypes.Loop && m_curTime >= ClearTime) Restore();
    }

    protected override void OnDestroyed() => Release();

    void SyncTr()
    {
        if (m_info.rootTr.Live() is not { } root) Node.Position = m_info.posOffset;
        else
        {
            // One that stands free faces back towards the viewer.
            Node.LocalRotation = m_info.bAttached ? root.Rotation : root.Rotation * Space.Look(-Vector3.UnitZ);
            // The offset turns with the root: for a root at (10,0,0) turned half round the Y axis,
            // (0,0,1) lands at (10,0,-1).
            Node.Position = root.Position + Vector3.Transform(m_info.posOffset, root.Rotation);
            if (m_info.bAttached) Node.SetParent(root);
            if (m_info is { bAttached: true, bUIEffect: true }) Node.LocalPosition = m_info.posOffset;
        }
        // Zero means "not given" for rotation and scale, so what the node already has stays.
        if (!Space.Same(m_info.rot, default)) Node.Angles = m_info.rot;
        if (!Space.Same(m_info.scale, default)) Node.LocalScale = m_info.scale;
    }
}
