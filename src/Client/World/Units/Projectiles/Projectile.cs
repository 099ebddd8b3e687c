using ardo_define;
using Ardo.Assets;
using Ardo.Combat;
using hitattribute_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>A projectile that hits the units in its way. Its template sets speed, lifetime, radius, and what happens at its end.</summary>
public sealed partial class Projectile : Component
{
    const int MOST_STEPS = 32;

    public float m_fSpeed = 20, m_fRadius = 0.35f, m_fLifeTime = 1;

    /// <summary>How often the projectile can hit the same unit (0 if only its ending has an effect), and how many units it passes through.</summary>
    public int m_nPierceCount = 1, m_nThrough = 1;

    /// <summary>Whether the projectile follows its target.</summary>
    public bool m_bHoming;

    public HitAttributeType_e m_eHitAttribute = HitAttributeType_e.PIERCE;

    /// <summary>The effect that plays during the flight. Its upward axis is the direction of the flight.</summary>
    public string m_strFlightEffect = "";

    /// <summary>The effect that plays where the projectile ends.</summary>
    public string m_strHitEffect = "";

    /// <summary>Hits per unit, by instance id. The projectiles of one volley share these counts.</summary>
    Dictionary<int, int> m_dicHits = [];

    UnitController? m_Owner, m_Target;
    int m_nSkillMetaId, m_nTimelineIndex;
    BeAttacked_e m_eAttackedState;
    int m_nMet;
    float m_fTime;
    bool m_bOwnerCheck;

    /// <summary>The height above the ground in metres, which stays the same during the flight.</summary>
    float m_fHeight;

    /// <summary>Id of the projectile on the server; 0 if the server doesn't know it.</summary>
    public long p_ProjectileId { get; private set; }

    /// <summary>Creates a projectile from its template. The path may begin with the bundle's root folder or not.</summary>
    public static Projectile? Launch(string? path, Vector3 place, Quaternion rotation) =>
        string.IsNullOrEmpty(path) ? null : RuntimeObjectManager.Instance?.New<Node>(ConfigData.BundleRootPath + path.Replace(ConfigData.BundleRootPath, ""),
            place, rotation, eOBJECT_TYPE.Projectile)?.Get<Projectile>();

    /// <param name="ownerCheck">Whether the projectile disappears together with its owner.</param>
    /// <param name="hits">The hit counts that the projectile shares with the others of its volley.</param>
    public void Initialize(
        UnitController owner, int nSkillMetaId, int nTimelineIndex, UnitController? target, BeAttacked_e eAttackedState, long projectileId,
        bool ownerCheck = false, Dictionary<int, int>? hits = null)
    {
        (m_Owner, m_nSkillMetaId, m_nTimelineIndex, m_Target, m_eAttackedState, p_ProjectileId) = (owner, nSkillMetaId, nTimelineIndex, target,
            eAttackedState, projectileId);
        (m_fTime, m_bOwnerCheck, m_nMet, m_dicHits) = (0, ownerCheck, 0, hits ?? []);
        m_fHeight = Node.Position.Y - GroundAt(Node.Position);
        if (m_strFlightEffect.Length > 0)
            RuntimeObjectManager.Instance?.New<Node>(m_strFlightEffect, Node.Position, Node.Rotation * SpaceMath.Euler(90, 0, 0), eOBJECT_TYPE.Effect,
                alwayPlayEffect: false)?.SetParent(Node);
        Node.Active = true;
        if (projectileId != 0) AIProjectileManager.Add(this);
    }

    /// <summary>Whether the projectile can still hit this unit.</summary>
    public bool checkHitUnit(int nInstantId) => m_dicHits.GetValueOrDefault(nInstantId) < m_nPierceCount;

    /// <summary>Ends the projectile where it is, with the effects of its template.</summary>
    public void Finish()
    {
        if (!Node.Active) return;
        if (m_strHitEffect.Length > 0)
            RuntimeObjectManager.Instance?.New<Node>(m_strHitEffect, Node.Position, Node.Rotation, eOBJECT_TYPE.Effect,
                alwayPlayEffect: false)?.GetOrAddComponent<Options.FxClear>();
        if (m_Owner.Live() is PCController pc) End(pc);
        else if (m_Owner.Live() is { } other) ShowEnd(other);
        AIProjectileManager.Remove(p_ProjectileId);
        Node.Active = false;
        Node.Destroy();
    }

    protected override void Update()
    {
        UnitController? owner = m_Owner.Live();
        if (owner is null && m_bOwnerCheck)
        {
            AIProjectileManager.Remove(p_ProjectileId);
            Node.Destroy();
            return;
        }
        m_fTime += Clock.Delta;
        // If the target doesn't exist any more, the projectile flies straight on.
        m_Target = m_Target.Live();
        Vector3 aim = m_Target is { } target ? HitDetection.PointOn(target, Node.Position) : default;
        if (m_bHoming && m_Target is not null) Node.Rotation = SpaceMath.Look(aim - Node.Position);
        bool over = false;
        // Moves in short steps, so that no unit is skipped between two frames.
        float way = m_fSpeed * Clock.Delta;
        int steps = Math.Clamp((int)MathF.Ceiling(way / Math.Max(m_fRadius, 0.1f)), 1, MOST_STEPS);
        for (int i = 0; i < steps && !over; i++) over = Arrived(owner, way / steps, aim);
        if (over || m_fTime >= m_fLifeTime) Finish();
    }

    static float GroundAt(Vector3 place)
    {
        Vector3 ground = place;
        return NavMeshManager.getNearestPoint(place, ref ground) ? ground.Y : place.Y;
    }

    bool Arrived(UnitController? owner, float step, Vector3 aim)
    {
        Vector3 place = Node.Position + (Node.Forward * step);
        if (!m_bHoming && m_fHeight != 0) place.Y = GroundAt(place) + m_fHeight;
        Node.Position = place;
        // Only the client of the projectile's owner decides which units are hit. Other clients only show the projectile.
        bool reached = m_Target is not null && Vector3.Distance(place, aim) <= Math.Max(step, m_fRadius);
        if (owner is not PCController pc) return reached;
        if (!m_bHoming || m_Target is null) return Strike(pc) || reached;
        if (reached) pc.p_UnitCollider.OnTargetHit(m_Target, m_nSkillMetaId, m_nTimelineIndex, m_eHitAttribute, TargetType_e.Enemy);
        return reached;
    }

    bool Strike(PCController pc)
    {
        foreach (ardo_msg_skill.HitInfo hit in pc.p_UnitCollider.OnRemoteHit(m_fRadius, Node.Position, m_nSkillMetaId, m_nTimelineIndex, m_eHitAttribute,
            TargetType_e.Enemy, bPost: false, this))
        {
            int before = m_dicHits.GetValueOrDefault(hit.DefenderInstantId);
            m_dicHits[hit.DefenderInstantId] = before + 1;
            if (before == 0) m_nMet++;
        }
        return m_nMet >= m_nThrough;
    }
}
