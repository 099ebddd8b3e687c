using action_meta;
using item_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>Runs one skill at a time through its phases: cast, shot and finish, each with a start, a loop and an end.</summary>
public sealed partial class UnitSkill : UnitComponet
{
    const int FRAMES = 30;
    const float FADE = 0.2f;

    readonly Dictionary<int, List<timeline_event>> m_SkillAttackEventList = [];

    E_STATE m_eNextState;
    E_PROCESS m_nProcess;
    UnitController? m_ShotTarget;
    Vector3 m_vAttackDir;
    float m_fElapsedLoopTime, m_fElapsedSkillTime;
    int m_LoopCount, m_NowSkillFrame;

    public enum E_STATE
    {
        _None_,
        CastStart,
        CastLoop,
        CastEnd,
        ShotStart,
        ShotLoop,
        ShotEnd,
        FinishStart,
        FinishLoop,
        FinishEnd,
        Destroy,
    }

    /// <summary>The phase in which a skill starts (From…), combined with the phase after which it ends (To…).</summary>
    [Flags]
    public enum E_PROCESS
    {
        None = 0,
        FromCast = 1,
        FromShot = 2,
        FromFinish = 4,
        ToCast = 8,
        ToShot = 16,
        ToFinish = 32,
        Cast = FromCast | ToCast,
        Shot = FromShot | ToShot,
        Finish = FromFinish | ToFinish,
        CastToFinish = FromCast | ToFinish,
        ShotToFinish = FromShot | ToFinish,
    }

    public E_STATE p_eState { get; private set; }

    public bool Finished { get; private set; } = true;

    /// <summary>The running skill; null between skills.</summary>
    public skill_data? SkillMetaData { get; private set; }

    /// <summary>The item that the skill throws, or null.</summary>
    public item_data? UsedItemMetaData { get; private set; }

    /// <summary>Upper 32 bits of the ids that the skill's projectiles get; 0 if the projectiles need no ids.</summary>
    public int p_ProjectileHiID { get; set; }

    /// <summary>Lower 32 bits of the last projectile's id.</summary>
    public int p_ProjecttileLoID { get; set; }

    public override void Release()
    {
        StopSkill();
        m_SkillAttackEventList.Clear();
        base.Release();
    }

    public void Excute(skill_data data, item_data? itemData, UnitController? shotTarget, Vector3 vAttackDir, E_PROCESS nProcess, int Projectile_hi)
    {
        if (m_Owner is not { } unit) return;
        (Finished, SkillMetaData, UsedItemMetaData, m_ShotTarget, m_vAttackDir, m_nProcess) = (false, data, itemData, shotTarget, vAttackDir, nProcess);
        (m_fElapsedSkillTime, m_NowSkillFrame, unit.p_UnitAnimation.TimeLineIndex, p_ProjectileHiID, p_ProjecttileLoID) = (0, 0, 0, Projectile_hi, 0);
        if (nProcess.HasFlag(E_PROCESS.FromCast)) SetState(E_STATE.CastStart);
        else if (nProcess.HasFlag(E_PROCESS.FromShot)) SetState(E_STATE.ShotStart);
        else if (nProcess.HasFlag(E_PROCESS.FromFinish)) SetState(E_STATE.FinishStart);
        else Debug.LogError("Attack Type is nothing!!!");
    }

    /// <summary>Advances the skill by one frame, unless a hit pauses the unit's animation.</summary>
    public void updateUnitSkill()
    {
        if (Finished || m_Owner is not { } unit || unit.p_UnitAnimation.IsPaused) return;
        m_fElapsedSkillTime += Clock.Delta;
        m_NowSkillFrame = (int)(m_fElapsedSkillTime * FRAMES);
        if (!GoesOn(unit)) SetState(m_eNextState);
    }

    public void StopSkill()
    {
        DestroyState();
        (m_eNextState, SkillMetaData, UsedItemMetaData, m_ShotTarget, m_vAttackDir, m_LoopCount) = (E_STATE._None_, null, null, null, Vector3.Zero, 0);
        (p_ProjectileHiID, p_ProjecttileLoID) = (0, 0);
        m_Owner?.p_UnitAnimation.ActionStop();
    }

    public void DestroyState() => (p_eState, Finished, m_fElapsedLoopTime, m_fElapsedSkillTime) = (E_STATE._None_, true, 0, 0);

    /// <summary>Ends the cast phase at once and starts the shot phase.</summary>
    public void shotStartForce()
    {
        if (p_eState is E_STATE.CastStart or E_STATE.CastLoop or E_STATE.CastEnd) SetState(E_STATE.ShotStart);
    }

    public int GetSKillID() => SkillMetaData?.Meta_id ?? 0;

    /// <summary>Whether the unit may already move again.</summary>
    public bool IsMoveLinkRate() => Finished || SkillMetaData?.Move_link_rate < m_NowSkillFrame;

    /// <summary>Whether the next attack of a combo may already follow.</summary>
    public bool IsLink() => SkillMetaData?.LinkRate < m_NowSkillFrame;

    /// <summary>Whether another skill may already interrupt the running skill.</summary>
    public bool IsSkillLink() => SkillMetaData?.SkillLinkRate < m_NowSkillFrame;

    public SkillType_e GetSkillType() => Finished ? SkillType_e._BEGIN : SkillMetaData?.SkillType ?? 0;

    public ardo_define.TargetType_e GetTargetType() => Finished ? 0 : SkillMetaData?.TargetType ?? 0;

    /// <summary>
    /// Returns the attack event with this index. If there is none, logs an error and returns null. Follow-up hits of an event have the next indices.
    /// </summary>
    public timeline_event? getAttackEvent(skill_data skillMetaData, int index)
    {
        if (AttackEventsOf(skillMetaData).ElementAtOrDefault(index) is { } found) return found;
        Debug.LogError($"Skill {skillMetaData.Meta_id} has no blow {index}");
        return null;
    }
}
