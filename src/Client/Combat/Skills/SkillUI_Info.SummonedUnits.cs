using Ardo.Data;
using Ardo.World;
using mobileunit_meta;
using skill_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Combat;

// Units that a skill summons in the preview. Each kind is created once, and hidden while it isn't needed.
public sealed partial class SkillUI_Info
{
    const float MILLISECONDS = 0.001f;

    /// <summary>Position of summoned units, relative to the character.</summary>
    static readonly Vector3 s_beside = new(0, 0, 2);

    readonly Dictionary<int, BattleNPCController> m_dicNPC = [];

    Routine? m_coWaitForSpawn;

    /// <summary>Lets a summoned unit appear, use a skill and disappear. Units without a skill stay hidden.</summary>
    void CreateSummonObject(int spawnerMetaId)
    {
        if (m_stage is not { } stage || MetaTable.Instance.Get<spawner_data>(spawnerMetaId) is not { } spawner
            || MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is not { } row) return;
        if (!m_dicNPC.TryGetValue(row.Meta_id, out BattleNPCController? called))
            m_dicNPC[row.Meta_id] = called = SkillInfoPCController.CreateSummon(row, stage.Node.Position + s_beside);
        called.Node.Active = true;
        called.p_UnitState.ChangeState(spawner.Spawn_ani_type == SpawnAniType_e.SpawnAni ? UnitState.eSTATE.Spawn : UnitState.eSTATE.Idle, bForce: true);
        if (SkillOf(row) is not { } skill)
        {
            called.Node.Active = false;
            return;
        }
        ReleaseCotask();
        m_coWaitForSpawn = StartRoutine(coWaitForSpawn(called, skill, spawner.Duration_time * MILLISECONDS));
    }

    void ReleaseCotask()
    {
        m_coWaitForSpawn?.Stop();
        m_coWaitForSpawn = null;
    }

    void HideCalled()
    {
        ReleaseCotask();
        foreach (BattleNPCController called in m_dicNPC.Values) called.Node.Active = false;
    }

    void ReleaseCalled()
    {
        ReleaseCotask();
        foreach (BattleNPCController called in m_dicNPC.Values)
        {
            if (called.Live() is null) continue;
            UnitModelLoader.Instance.deleteUnit_Ingame(called);
            called.Release();
            called.Node.Destroy();
        }
        m_dicNPC.Clear();
    }

    /// <summary>Updates the summoned units each frame. They aren't part of the game world, so nothing else updates them.</summary>
    void UpdateNPC()
    {
        foreach (BattleNPCController called in m_dicNPC.Values)
        {
            if (!called.Node.Active) continue;
            called.p_UnitAnimation.updateAction();
            called.p_UnitSkill.updateUnitSkill();
            called.p_UnitRender.updateRender();
            if (called.p_UnitState.CurrentState == UnitState.eSTATE.Spawn) called.p_UnitState.UpdateState();
            else if (called.p_UnitState.CurrentState == UnitState.eSTATE.Skill && called.p_UnitSkill.Finished) GoOn(called);
        }
    }

    /// <summary>Uses the next skill of a chain, or hides the unit after the last skill.</summary>
    static void GoOn(BattleNPCController called)
    {
        if (MetaTable.Instance.Get<skill_data>(called.p_UnitSkill.SkillMetaData?.Skill_next_shot ?? 0) is { } next) Use(called, next);
        else called.Node.Active = false;
    }

    static void Use(BattleNPCController called, skill_data skill) =>
        called.p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, UnitSkill.E_PROCESS.ShotToFinish, Vector3.Zero), bForce: true);

    skill_data? SkillOf(unit_data row)
    {
        int own = MetaTable.Instance.Get<mobileunit_data>(row.Mobileunit_meta_id)?.AiSkillGroups?.FirstOrDefault()?.Skill_meta_id01 ?? 0;
        return MetaTable.Instance.Get<skill_data>(m_skillMeta?.Minion_use_skill is > 0 and int wanted ? wanted : own);
    }

    static IEnumerator coWaitForSpawn(BattleNPCController called, skill_data skill, float seconds)
    {
        while (called.p_UnitState.CurrentState == UnitState.eSTATE.Spawn) yield return null;
        Use(called, skill);
        if (seconds <= 0) yield break;
        yield return Wait.Seconds(seconds);
        called.Node.Active = false;
    }
}
