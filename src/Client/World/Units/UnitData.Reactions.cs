using System.Collections.Frozen;
using Ardo.Combat;
using Ardo.Companions;
using Ardo.Items;
using Ardo.Options;
using Ardo.Wire;
using ardo_define;
using ardo_msg_inventory;
using skill_meta;

namespace Ardo.World;

// What changes in the game when the server changes a variable.
public sealed partial class UnitData
{
    const string LEVEL_UP_SOUND = "bundle/sound/ui/ui_levelup_new";
    const float LEVEL_UP_VOLUME = 0.6f;

    /// <summary>For the player's own character; each gets the value before.</summary>
    static readonly FrozenDictionary<SyncVar, Action<PCController, int>> s_ChangeStatsPC = new Dictionary<SyncVar, Action<PCController, int>>
    {
        [SyncVar.UNIT_LEVEL] = OnLevel,
        [SyncVar.PC_EXP2] = (pc, _) => MessageSender.Instance.GameChangeExpGold(bIsExp: true, pc.p_UnitData.Experience, bInit: false),
        [SyncVar.PC_GOLD2] = (pc, _) => MessageSender.Instance.GameChangeExpGold(bIsExp: false, pc.p_UnitData.Gold, bInit: false),
        [SyncVar.PC_ROLE] = (pc, _) => SkillManager.ChangeCharacterRole((Role_e)pc.p_UnitData[SyncVar.PC_ROLE]),
        [SyncVar.PC_SKILL_POINT_BASIC] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_ATTACK] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_DEFENSE] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_POINT_SUPPORT] = (_, _) => SkillManager.Instance.UpdateSkillUIInfo(),
        [SyncVar.PC_SKILL_CURRENT_DECK] = (_, _) => SkillManager.ChangeSkillDeck(),
        [SyncVar.PC_SKILL_OPEN_DECK] = (_, _) => MessageSender.Instance.SkillOpenDeck(),
        [SyncVar.PC_EQUIP_SOULSKILL_META_ID] = (pc, _) => MessageSender.Instance.SkillChangeEquip(pc.p_UnitData[SyncVar.PC_EQUIP_SOULSKILL_META_ID]),
        [SyncVar.PC_COMBAT_POWER] = OnCombatPower,
        [SyncVar.PC_PET_META_ID] = (pc, _) => PetManager.Instance.Create(pc, pc.p_UnitData[SyncVar.PC_PET_META_ID]),
        [SyncVar.PC_ACTIVE_VEHICLE_DB_ID2] = (pc, _) => VehicleManager.ChangeVehicle(pc.p_UnitData.VehicleDbId),
        [SyncVar.UNIT_STATE_SILENCE] = (pc, _) => BuffManager.Instance?.SendDeBuffInfo(StatType_e.State_Silence, pc.p_UnitData[SyncVar.UNIT_STATE_SILENCE] > 0),
        [SyncVar.UNIT_SKILLCOOLDOWN_RATE] = (pc, before) => pc.SetCooldownSkill(bAll: true, 0, pc.p_UnitData[SyncVar.UNIT_SKILLCOOLDOWN_RATE], before),
    }.ToFrozenDictionary();

    /// <summary>Keeps all new values first, then shows what each of them changes.</summary>
    public static void ExcuteChangeStats(UnitController unit, Dictionary<SyncVar, int> values)
    {
        UnitData data = unit.p_UnitData;
        (SyncVar Variable, int Before)[] changes = [.. values.Keys.Order().Select(variable => (variable, data[variable]))];
        foreach ((SyncVar variable, int value) in values) data[variable] = value;
        if (changes.Any(change => change.Variable is SyncVar.UNIT_HP or SyncVar.UNIT_MAXHP && change.Before != data[change.Variable])) UnitManager.UpdateStatusBar(unit, bRevival: false);
        if (unit is OtherPCController && values.ContainsKey(SyncVar.PC_FIGHTING_SPIRIT_STATUS)) data.UpdateFightingSpiritStatus(unit, (FightingSpiritStatusType_e)data[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
        if (unit is not PCController pc) return;
        foreach ((SyncVar variable, int before) in changes)
            if (before != data[variable]) s_ChangeStatsPC.GetValueOrDefault(variable)?.Invoke(pc, before);
        InventoryManager.Instance.OnUpdatePlayer(values.Keys);
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
    }

    /// <summary>The fury of a full gauge begins or ends.</summary>
    public void UpdateFightingSpiritStatus(UnitController unit, FightingSpiritStatusType_e status)
    {
        if (status == FightingSpiritStatusType_e.FightingSpiritStatus_Ing) unit.p_UnitRender.OnAttachBerserkerEffect(this[SyncVar.PC_EQUIP_SOULSKILL_META_ID]);
        else unit.p_UnitRender.OnDetachBerserkerEffect();
        (unit as PCController)?.SetSpiritStatus(status);
    }

    /// <summary>The weapons change places.</summary>
    public void setSwap()
    {
        foreach (Equip_Item_Info2 worn in EquipItemInfoList2) worn.Index = worn.Index switch { 1 => 2, 2 => 1, var other => other };
        (m_EquipCostume.m_equip_weapon, m_EquipCostume.m_equip_weapon2) = (m_EquipCostume.m_equip_weapon2, m_EquipCostume.m_equip_weapon);
    }

    static void OnLevel(PCController pc, int before)
    {
        if (pc.p_UnitData.Level <= before) return;
        SoundManager.Instance?.PlayUISound(LEVEL_UP_SOUND, LEVEL_UP_VOLUME);
        pc.p_UnitRender.OnLevelUpEffect(Vector3.Zero);
        SkillManager.Instance.AutoEquipSkill();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false); // a slot may open at this level
    }

    static void OnCombatPower(PCController pc, int before)
    {
        LogicManager.ShowCombatUi(before, pc.p_UnitData[SyncVar.PC_COMBAT_POWER]);
        MessageSender.Instance.GameUpdateUnitStatusCombatPower();
        MessageSender.Instance.GameUpdateUnitBossCombatPower();
    }
}
