using Ardo.Data;
using Ardo.World;
using skill_meta;

namespace Ardo.Seams;

/// <summary>Stands in for the skill book until that is there.</summary>
public sealed class SkillManager : Singleton<SkillManager>
{
    public skill_data? GetActiveSkill(int link, int index) => link == 0 ? Skills(SkillType_e.Active).ElementAtOrDefault(index) : null;

    public skill_data? GetNormalSkill(int index) => Skills(SkillType_e.Normal).ElementAtOrDefault(index);

    public skill_data? GetExtraSkill(SkillType_e type) => null;

    public skill_data? GetSpecialSkill() => null;

    static skill_data[] Skills(SkillType_e type) =>
        [.. MetaTable.Instance.GetContainerIter<skill_data>().Select(row => row.Value).Where(row => row.SkillType == type && row.Weapon_type != 0 && row.Weapon_type == UnitManager.Instance?.PC?.p_UnitData.CharacterMetaData?.Weapon_type1)];
}

public sealed class BuffInfo
{
    public Dictionary<int, BuffItem> p_dicBuffData { get; } = [];

    public class BuffItem
    {
        public required ardo_msg_buff.buff_info2 buffInfo2 { get; init; }
        public DateTime dtEndTime { get; set; }
        public bool bDebuff { get; init; }
        public bool bPassive { get; init; }
        public TimeSpan GetRemainTS() => dtEndTime - TimeManager.Instance.GetCurrentTime(false);
    }
}

public static class Seam
{
    static readonly BuffInfo s_none = new();

    extension(PCController pc)
    {
        public bool canActiveSkillShotFrame() => pc.p_UnitState.CurrentState != UnitState.eSTATE.Skill || pc.p_UnitSkill.IsSkillLink;
        public bool canSkillShotFrame(bool check) => !check || pc.canActiveSkillShotFrame();
        public bool IsReadyAwaken() => false;
        public bool IsAwaken() => false;
        public float GetSpiritRate() => 0;
        public bool getRelateActiveSkillOnSpirit(int index) => false;
        public void setRelateActiveSkillOnSpirit(int index, bool on) { }
    }

    extension(UnitState state)
    {
        public bool IsSkillChangePossible(skill_data? skill) => !state.IsDead() && state.CurrentState is not (UnitState.eSTATE.HitUpPush or UnitState.eSTATE.Revival or UnitState.eSTATE.Sit);
        public bool IsPossibleSpecailSkill() => false;
    }

    extension(UnitData data)
    {
        public bool IsTransform => false;
        public bool IsWanted => false;
        public bool IsPKState => (data.TeamId.Value & (1L << 62)) != 0;
        public float Shield => data.CharacterMetaData is null ? data[Wire.SyncVar.CREATURE_SHIELD_GAUGE] : 0;
        public float ShieldPercent => data.UnitMetaData.Guard_gauge < 1 ? 0 : Math.Clamp(data.Shield / data.UnitMetaData.Guard_gauge, 0, 1);
        public BuffInfo p_BuffInfo => s_none;
    }

    extension(MonsterController monster)
    {
        public UnitController? AttackTarget => null;
    }

    extension(InputManager input)
    {
        public bool p_IsDashAttack => false;
        public void InputDodge() { }
        public void InputSwap() { }
        public void InputSpecialSkill() { }
        public void InputSpecialCounter() { }
        public void InputWakeUpAttack() { }
        public void InputAirCounterAttack() { }
    }
}
