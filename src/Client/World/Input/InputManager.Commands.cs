using Ardo.Auto;
using Ardo.Combat;
using Ardo.Menus;
using ardo_define;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// What the player wants the character to do. Whatever it did by itself waits for that.
public sealed partial class InputManager
{
    /// <summary>Whoever turns pages in haste presses on after the last one: for some seconds, and while the presses follow each other.</summary>
    const float PAGES = 2, HASTE = 0.8f;

    /// <summary>Whoever has walked so far since a talk wants the next one.</summary>
    const float STEP = 0.5f;

    bool m_IsSpecialSkill, m_IsWakeUpAttackSkill, m_IsAirCounterAttackSkill, m_bDashAttack;
    float m_fSilentUntil;
    Vector3 m_vTalkPlace;

    /// <summary>An attack can be answered, by a blow or by a better way out.</summary>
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

    /// <summary>Whoever lies on the ground can strike while getting up.</summary>
    public bool p_IsWakeUpAttackSkill
    {
        get => m_IsWakeUpAttackSkill;
        set
        {
            m_IsWakeUpAttackSkill = value && IsOpen(DisplayUIType_e.WakeUpAttack);
            if (Has(SkillType_e.WakeUp_Attack)) MessageSender.Instance.GameChangeWakeUpAttackSkill(m_IsWakeUpAttackSkill);
        }
    }

    /// <summary>Whoever flies through the air can strike from there.</summary>
    public bool p_IsAirCounterAttackSkill
    {
        get => m_IsAirCounterAttackSkill;
        set
        {
            m_IsAirCounterAttackSkill = value && IsOpen(DisplayUIType_e.AerialCounter);
            if (Has(SkillType_e.AirealCounter)) MessageSender.Instance.GameChangeAirCounterAttackSkill(m_IsAirCounterAttackSkill);
        }
    }

    /// <summary>The next blow comes out of the run.</summary>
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

    /// <summary>Where there is nobody to fight, the button speaks to who, or uses what, stands before the character.</summary>
    public void InputNormalAttack()
    {
        if (FindListener() is { } listener)
        {
            if (!TurnsPages(listener)) Approach(listener);
        }
        else if (Pc?.p_UnitData.IsVehicle() == true) InputVehicleSkill();
        else Do(pc => pc.CommandNormalAttack());
    }

    /// <summary>Called while somebody speaks: the next press is still meant for him.</summary>
    public void HearTalk() => (m_fSilentUntil, m_vTalkPlace) = (Clock.Time + PAGES, Pc?.p_Transform.Position ?? default);

    /// <summary>The test scene has no skills at hand.</summary>
    public void InputActiveAttack(int index) =>
        Do(pc => pc.CommandActiveSkill(index), Main.Instance?.DEV.GameMode != Developer.GAME_MODE.TEST);

    public void InputRoleSkill(int index) => Do(pc => pc.CommandRoleSkill(index));

    public void InputSpecialSkill() => Do(pc => pc.CommandSpecialSkill());

    public void InputSpecialCounter() => Do(pc => pc.CommandSpecialCounter(), m_IsSpecialSkill);

    public void InputWakeUpAttack() => Do(pc => pc.CommandWakeUpAttack(), m_IsWakeUpAttackSkill);

    public void InputAirCounterAttack() => Do(pc => pc.CommandAirCounterAttack(), m_IsAirCounterAttackSkill);

    public void InputDodge() => Do(pc =>
    {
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

    /// <summary>Gets off with a blow.</summary>
    public void InputVehicleSkill()
    {
        FindTarget();
        Pc?.CommandVehicleSkill();
    }

    public void InputItemSlot(int index) => Pc?.CommandUseItem(index);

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

    /// <summary>False when the character can't at this moment.</summary>
    public bool InputSit(bool bSit)
    {
        AutoPlayManager.Instance.WaitForPlayer();
        return Pc?.CommandSit(bSit) == true;
    }

    /// <summary>Whoever only hears that the mount rests goes on as he was, and whoever rides leads the way until he gets off.</summary>
    public void InputVehicle()
    {
        if (Pc?.p_UnitData.IsVehicle() == false && HUDVehiclesSlot.TellRest()) return;
        AutoPlayManager.Instance.WaitForPlayer(static () => Pc?.p_UnitData.IsVehicle() != true);
        Pc?.CommandVehicle();
    }

    public void InputTurnbackCamera() => View?.TurnBackTarget();

    /// <summary>Whether a press only comes late for the last page, and begins no talk.</summary>
    bool TurnsPages(UnitController listener)
    {
        bool here = Pc is { } pc && Vector3.Distance(pc.p_Transform.Position, m_vTalkPlace) < STEP;
        if (!here || Clock.Time > m_fSilentUntil || listener.p_UnitData.UnitMetaData.UnitType != UnitType_e.Npc) return false;
        m_fSilentUntil = Math.Max(m_fSilentUntil, Clock.Time + HASTE);
        return true;
    }

    static bool IsOpen(DisplayUIType_e content) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(content);

    static bool Has(SkillType_e skill) => Pc is not null && SkillManager.Instance.GetExtraSkill(skill) is not null;

    static void Do(Action<PCController> command, bool may = true)
    {
        AutoPlayManager.Instance.PauseForPlayer();
        FindTarget();
        if (may && Pc is { } pc) command(pc);
    }
}
