using ability_meta;
using ardo_define;
using ardo_msg_buff;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using buff_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Adds and removes the buffs of units as the server reports them, and applies their effects on the player: cool-downs, blindness, silence.</summary>
public sealed partial class BuffManager : SingletonMB<BuffManager>
{
    /// <summary>The trailing space belongs to the template's key.</summary>
    const string BLIND = "bundle/effect/prefabs/common/racing/fx_blind_camera ";

    readonly Dictionary<int, int> m_dicSkillCooldownRate = [];

    DateTime m_prevServerTime;

    /// <summary>The effect in front of the camera while a debuff blinds the player; null otherwise.</summary>
    Node? m_objBlind;

    /// <summary>Raised when a debuff that blocks the player's skills starts (true) or ends (false).</summary>
    public event Action<StatType_e, bool>? OnSendDeBuffInfo;

    static DateTime Now => TimeManager.Instance.GetCurrentTime(false);

    public void SendDeBuffInfo(StatType_e type, bool bAttach) => OnSendDeBuffInfo?.Invoke(type, bAttach);

    /// <summary>Adds a buff to a unit and shows it. If <paramref name="bAdd"/> is false, the unit has the buff already, and it is only shown.</summary>
    public void OnAttachBuff(UnitController? unit, buff_info2? info, bool bAdd)
    {
        if (unit is null || info is null || unit.p_UnitState.IsDead()) return;
        // The server renews a buff by sending it again but removes it only once, so the cool-down change of the old one is undone here.
        bool renews = bAdd && unit.p_UnitData.p_BuffInfo.Get(info.Buff_meta_id) is not null;
        if (renews && unit is PCController own) SkillCooldown(own, unit.p_UnitData.p_BuffInfo.Get(info.Buff_meta_id)!.buffInfo2, bAdd: false, bShorten: false);
        if (bAdd) unit.p_UnitData.p_BuffInfo.Add(info);
        unit.p_UnitRender.addBuff(unit, info);
        MessageSender.Instance.GameBuffInfoRefresh(unit.p_UnitData.InstantID, info.Buff_meta_id, bAttach: true, info.Buff_level);
        if (unit is not PCController pc) return;
        SkillCooldown(pc, info, bAdd: true, bShorten: bAdd && !renews);
        ShowBlind(pc);
        if (bAdd && MetaTable.Instance.Get<buff_data>(info.Buff_meta_id)?.BuffFunction == BuffFunction_e.SpiritGaugeUp)
            pc.IncreaseSpirit((int)((ConfigManager.Instance?.GetSpirit().Max_Size ?? 0) * info.Condition_value * 0.0001f), SyncVar.PC_END);
    }

    /// <summary>Shows the buffs of a unit whose model has just been loaded.</summary>
    public void RefreshBuff(UnitController unit)
    {
        if (unit is PCController) m_dicSkillCooldownRate.Clear();
        foreach (BuffInfo.BuffItem buff in unit.p_UnitData.p_BuffInfo.p_dicBuffData.Values.ToArray()) OnAttachBuff(unit, buff.buffInfo2, bAdd: false);
    }

    /// <summary>Called after a reconnect: removes the effects of buffs that have ended meanwhile, and shows the remaining ones again.</summary>
    public void Renew(PCController pc)
    {
        pc.p_UnitRender.clearBuff();
        RefreshBuff(pc);
        ShowBlind(pc);
        SendDeBuffInfo(StatType_e.State_Silence, pc.p_UnitData[SyncVar.UNIT_STATE_SILENCE] > 0);
    }

    public void OnDetachBuff(int nInstantId, int nBuffMetaId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit || unit.p_UnitData.p_BuffInfo.Get(nBuffMetaId) is not { } buff) return;
        if (unit.p_UnitRender.findBuff(nBuffMetaId) is { } shown) unit.p_UnitRender.removeBuff(shown);
        if (unit is PCController pc) SkillCooldown(pc, buff.buffInfo2, bAdd: false, bShorten: false);
        unit.p_UnitData.p_BuffInfo.Remove(nBuffMetaId);
        if (unit is PCController) ShowBlind(unit);
        MessageSender.Instance.GameUpdateUnitStatusInMinigame(nInstantId, bHide: false);
        MessageSender.Instance.GameBuffInfoRefresh(nInstantId, nBuffMetaId, bAttach: false, buff.buffInfo2.Buff_level);
    }

    public static void OnBuffResist(int nInstantId)
    {
        if (UnitManager.Instance is { PC: { } pc } units && units.IsPc(nInstantId))
            MessageSender.Instance.GameDamageFont(pc.p_Transform.Position, isAttack: false, 0, UnitDamageFontItem.eHitResult.Resist);
    }

    /// <summary>Gets the cool-down reduction of a skill by buffs, in ten-thousandths. Returns false when there is none.</summary>
    public bool GetSkillCooldownRate(skill_data? skill, out int rate)
    {
        rate = 0;
        return skill is not null && m_dicSkillCooldownRate.TryGetValue(SkillManager.GetNoramlSkillMetaid(skill.Meta_id), out rate);
    }

    protected override void Start() => m_prevServerTime = Now;

    /// <summary>Moves the end time of paused buffs, so that their remaining time stays the same.</summary>
    protected override void Update()
    {
        TimeSpan passed = Now - m_prevServerTime;
        m_prevServerTime += passed;
        if (UnitManager.Instance?.PC is not { } pc) return;
        foreach (BuffInfo.BuffItem buff in pc.p_UnitData.p_BuffInfo.p_dicBuffData.Values)
            if (buff.bPause) buff.dtEndTime += passed;
    }

    protected override void OnDestroyed()
    {
        OnSendDeBuffInfo = null;
        // The effect is a child of the camera, so it isn't destroyed with this object.
        m_objBlind.Live()?.Destroy();
    }

    /// <summary>Shows or removes the blindness effect, depending on whether any buff blinds the player.</summary>
    void ShowBlind(UnitController pc)
    {
        bool blind = pc.p_UnitData.p_BuffInfo.p_dicBuffData.Keys.Any(IsBlinding);
        if (blind == (m_objBlind.Live() is not null)) return;
        m_objBlind?.Destroy();
        m_objBlind = null;
        if (!blind || IWorldCamera.Instance?.MainCamera?.Node is not { } eye) return;
        m_objBlind = RuntimeObjectManager.Instance?.New<Node>(BLIND, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Effect, true, true);
        m_objBlind?.SetParent(eye, keepWorld: false);
    }

    static bool IsBlinding(int nBuffMetaId) =>
        MetaTable.Instance.Get<buff_data>(nBuffMetaId)?.Level_data_list?.Exists(level => Stat.ContainStatType(level.Ability_meta_id, StatType_e.State_Blind))
        == true;

    void SkillCooldown(PCController pc, buff_info2 info, bool bAdd, bool bShorten)
    {
        List<BuffLevelData> levels = MetaTable.Instance.Get<buff_data>(info.Buff_meta_id)?.Level_data_list ?? [];
        if (levels.LastOrDefault(row => row.Level <= Math.Max((short)1, info.Buff_level)) is not { Condition_value: > 0 and var skill } level) return;
        if (MetaTable.Instance.Get<ability_data>(level.Ability_meta_id) is not { } ability) return;
        foreach ((StatType_e type, int value) in Stat.GetStats(ability))
        {
            if (type != StatType_e.SkillCoolDown_Rate) continue;
            int before = m_dicSkillCooldownRate.GetValueOrDefault(skill), after = bAdd ? before + value : before - value;
            if (after > 0) m_dicSkillCooldownRate[skill] = after;
            else m_dicSkillCooldownRate.Remove(skill);
            if (bShorten) pc.SetCooldownSkill(bAll: false, skill, after, before);
        }
    }
}
