using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using ardo_define;
using item_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// The player's commands for his character. They interrupt auto-play.
public sealed partial class InputManager
{
    bool m_IsSpecialSkill, m_IsWakeUpAttackSkill, m_IsAirCounterAttackSkill, m_bDashAttack;

    public LastTalk LastTalk { get; } = new();

    /// <summary>Whether the special counter and the special dodge can be used now, because an enemy attacks.</summary>
    public bool p_IsSpecialSkill
    {
        get => m_IsSpecialSkill;
        set
        {
            m_IsSpecialSkill = value && IsOpen(DisplayUIType_e.SpecialCounter);
            if (Has(SkillType_e.SpecialDodge)) MessageSender.Instance.GameChangeDodgeSkill(m_IsSpecialSkill);
            if (Has(SkillType_e.SpecialCounter)) MessageSender.Instance.GameChangeSpecialCounterSkill(m_IsSpecialSkill);
        }
    }

    /// <summary>Whether the character is on the ground and can attack while getting up.</summary>
    public bool p_IsWakeUpAttackSkill
    {
        get => m_IsWakeUpAttackSkill;
        set
        {
            m_IsWakeUpAttackSkill = value && IsOpen(DisplayUIType_e.WakeUpAttack);
            if (Has(SkillType_e.WakeUp_Attack)) MessageSender.Instance.GameChangeWakeUpAttackSkill(m_IsWakeUpAttackSkill);
        }
    }

    /// <summary>Whether the character is in the air after a hit and can attack from there.</summary>
    public bool p_IsAirCounterAttackSkill
    {
        get => m_IsAirCounterAttackSkill;
        set
        {
            m_IsAirCounterAttackSkill = value && IsOpen(DisplayUIType_e.AerialCounter);
            if (Has(SkillType_e.AirealCounter)) MessageSender.Instance.GameChangeAirCounterAttackSkill(m_IsAirCounterAttackSkill);
        }
    }

    /// <summary>Whether the next attack is a dash attack.</summary>
    public bool p_IsDashAttack
    {
        get => m_bDashAttack;
        set
        {
            m_bDashAttack = value && IsOpen(DisplayUIType_e.DashAttack);
            bool cools = value || !IsOpen(DisplayUIType_e.DashAttack);
            if (Pc is not null)
                MessageSender.Instance.GameChangeSkillDashAttackStart(isSpecialDodge: m_IsSpecialSkill, startCoolTime: cools);
        }
    }

    /// <summary>Attacks. If there is nobody to fight, talks to the NPC or uses the object in front of the character instead.</summary>
    /// <param name="isRepeat">Whether the player still holds the button, instead of having pressed it again.</param>
    public void InputNormalAttack(bool isRepeat = false)
    {
        if (FindListener(isRepeat) is { } listener)
        {
            if (listener.p_UnitData.UnitMetaData.UnitType != UnitType_e.Npc || !LastTalk.TakesPress()) Approach(listener);
        }
        else if (Pc?.p_UnitData.IsVehicle() == true) InputVehicleSkill();
        else if (isRepeat) Do(pc => pc.RepeatNormalAttack());
        else Do(pc => pc.CommandNormalAttack());
    }

    /// <summary>Uses the skill in a slot. Ignored in the test scene, which has no skill slots.</summary>
    public void InputActiveAttack(int index) =>
        Do(pc => pc.CommandActiveSkill(index), Main.Instance?.DEV.GameMode != Developer.GAME_MODE.TEST);

    public void InputRoleSkill(int index) => Do(pc => pc.CommandRoleSkill(index));

    public void InputSpecialSkill() => Do(pc => pc.CommandSpecialSkill());

    public void InputSpecialCounter() => Do(pc => pc.CommandSpecialCounter(), m_IsSpecialSkill);

    public void InputWakeUpAttack() => Do(pc => pc.CommandWakeUpAttack(), m_IsWakeUpAttackSkill);

    public void InputAirCounterAttack() => Do(pc => pc.CommandAirCounterAttack(), m_IsAirCounterAttackSkill);

    public void InputDodge() => Do(pc =>
    {
        // If the player gives no direction, the tutorial sets one. Otherwise the character would dodge backwards.
        if (GuideManager.Instance.DodgeDirection is { } aside && canInputMoveStop()) ForcedDirection(aside);
        if (m_IsSpecialSkill) pc.CommandSpecailDodge(m_vInputDir);
        else pc.CommandDodge(m_vInputDir);
    });

    public void InputMiniGameSkill(int skillMetaId)
    {
        FindTarget();
        Pc?.CommandMiniGameSkill(skillMetaId);
    }

    public void InputFishing()
    {
        AutoPlayManager.Instance.PauseForPlayer();
        Pc?.CommandFishing();
    }

    /// <summary>Dismounts with an attack.</summary>
    public void InputVehicleSkill()
    {
        AutoPlayManager.Instance.PauseForPlayer();
        FindTarget();
        Pc?.CommandVehicleSkill();
    }

    /// <summary>Uses the potion in a quick slot, unless it is blocked in zones like this one.</summary>
    public void InputItemSlot(int index)
    {
        item_data? row = MetaTable.Instance.Get<item_data>(DataManager.Instance.Access<QuickSlot>().GetItem(index).MetaId);
        if (row is not { UsableZoneType: not 0 and var blocked } || blocked != DataManager.Instance.Access<Data.World>().ZoneType) Pc?.CommandUseItem(index);
    }

    public void InputSwap()
    {
        if (!IsOpen(DisplayUIType_e.Swap)) return;
        AutoPlayManager.Instance.PauseForPlayer();
        Pc?.CommandSwap();
    }

    public void InputGestureSlot(int nMetaId)
    {
        AutoPlayManager.Instance.WaitForPlayer();
        Pc?.CommandGestureSkill(nMetaId);
    }

    /// <summary>Makes the character sit down or stand up. Returns false if that isn't possible now.</summary>
    public bool InputSit(bool bSit)
    {
        AutoPlayManager.Instance.WaitForPlayer();
        return Pc?.CommandSit(bSit) == true;
    }

    /// <summary>Mounts or dismounts, which ends auto-play. While the vehicle's cool-down is running, only tells the player how long that takes.</summary>
    public void InputVehicle()
    {
        if (Pc?.p_UnitData.IsVehicle() == false && HUDVehiclesSlot.ShowCoolDown()) return;
        AutoPlayManager.Instance.EndAuto();
        Pc?.CommandVehicle();
    }

    public void InputTurnbackCamera() => View?.TurnBackTarget();

    static bool IsOpen(DisplayUIType_e content) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);

    static bool Has(SkillType_e skill) => Pc is not null && SkillManager.Instance.GetExtraSkill(skill) is not null;

    static void Do(Action<PCController> command, bool may = true)
    {
        AutoPlayManager.Instance.PauseForPlayer();
        FindTarget();
        if (may && Pc is { } pc) command(pc);
    }
}
