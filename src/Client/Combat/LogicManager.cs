using skill_meta;
using unit_meta;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows combat events on units: skills, hits, damage, death and revival. They come from the server, or from the player's own actions.</summary>
public sealed partial class LogicManager : SingletonMB<LogicManager>
{
    /// <summary>A revived unit that has to be placed farther than this from its destination, in metres, keeps its direction.</summary>
    const float CHECK_INTERPOLATION_DISTANCE = 2;

    static UnitManager? Units => UnitManager.Instance;

    /// <summary>Starts the skill of another unit, at the position and in the direction that the server reports.</summary>
    public static void OnShot(int nSkillMetaID, int nAttackID, int nTargetID, Vector3 vAttackDir, Vector3 CurPos, int Projectile_hi)
    {
        if (MetaTable.Instance.Get<skill_data>(nSkillMetaID) is not { } skill)
        {
            Debug.LogWarning($"ShotSkill: {nSkillMetaID} skill is null!!");
            return;
        }
        if (Units?.GetUnit(nAttackID) is not { } attacker)
        {
            Debug.LogWarning($"[OnShot]: {nAttackID} unit is null!!");
            return;
        }
        attacker.p_UnitAgent.MoveWarp(CurPos, checkNearestPoint: true, checkRayCast: false);
        if (attacker is OtherPCController player && vAttackDir != Vector3.Zero)
        {
            player.LookAt(vAttackDir);
            if (skill.SkillType is not (SkillType_e.Fishing or SkillType_e.Gesture)) player.SetBattleMode(true);
        }
        attacker.p_UnitState.ChangeState(UnitState.eSTATE.Skill,
            new UnitState.SkillParam(skill, UnitSkill.E_PROCESS.ShotToFinish, vAttackDir, Units.GetUnit(nTargetID), null, Projectile_hi));
    }

    /// <summary>Plays the hit reaction of a unit. The player's character has none while it dodges.</summary>
    public static void OnHit(UnitController? attacker, UnitController defender, Vector3 vHitDestPos, Vector3 vHitDir, float fKnockdownOrAirborne,
        BeAttacked_e eHitType)
    {
        UnitState state = defender.p_UnitState;
        if (defender.p_UnitData.IsFreezing || (defender is PCController && state.IsEnableDodge())) return;
        if (eHitType is not (BeAttacked_e.AIRBORNE or BeAttacked_e.KNOCKDOWN))
        {
            if (state.IsHitKnockdownLoop())
            {
                state.hitKnockdownHit(vHitDestPos);
                return;
            }
            if (state.IsHitAirState())
            {
                state.ChangeState(UnitState.eSTATE.HitAirHit, new UnitState.HitAirParam(vHitDestPos, 0, attacker));
                return;
            }
        }
        state.ChangeState(UnitState.eSTATE.HitUpPush, new UnitState.HitParam(vHitDir, vHitDestPos, fKnockdownOrAirborne * 0.001f, attacker, eHitType));
    }

    /// <summary>Updates the unit's health, and shows a damage number if the player is involved.</summary>
    public static void OnDamage(UnitController defender, UnitController attacker, Vector3 vHitPos, int nDamage, int nCurrentHp,
        UnitDamageFontItem.eHitResult hitResult)
    {
        defender.p_UnitData[SyncVar.UNIT_HP] = nCurrentHp;
        UnitManager.UpdateStatusBar(defender, bRevival: false);
        if (checkDamageHud(attacker, defender)) MessageSender.Instance.GameDamageFont(vHitPos, isAttack(attacker, defender), nDamage, hitResult);
        if (defender is PCController)
        {
            if (nDamage > 0) MessageSender.Instance.GameShowScreenDamage();
            MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
        }
        else if (defender.GetControllerType() == UnitController.eControllerType.CREATURE) BossHpTrigger.OnStruck(defender);
        if (hitResult == UnitDamageFontItem.eHitResult.Unbeatable) MessageSender.Instance.RacingUnbeatable(defender.p_UnitData.InstantID);
    }

    /// <summary>Returns whether a damage number is shown: only if the player or his summoned creature is involved.</summary>
    public static bool checkDamageHud(UnitController attacker, UnitController defender) => IsMine(defender) || IsMine(attacker);

    /// <summary>Returns whether a damage number shows damage that the player's side deals, not damage that it takes.</summary>
    public static bool isAttack(UnitController attacker, UnitController defender) => defender is not PCController && (IsMine(attacker) || !IsMine(defender));

    public static void OnDead(int nInstantID)
    {
        if (Units?.GetUnit(nInstantID) is { } unit)
            unit.p_UnitState.ChangeState(UnitState.eSTATE.Dead,
                new UnitState.DeadParam(unit.p_UnitState.IsKnockdownState() ? AniType_e.Hit_Knockdown_Die : AniType_e.Dead));
    }

    /// <summary>Swaps the unit's weapon. While the player is awakened, a stat may grant fighting spirit for the swap.</summary>
    public static void OnWeaponSwap(UnitController unitObj)
    {
        if (unitObj is PCController pc && pc.IsAwaken() && pc.p_UnitData[SyncVar.UNIT_SPIRIT_GAIN_WHEN_AWAKENING] is > 0 and var gain)
            pc.IncreaseSpirit(gain, SyncVar.PC_END, use_swap_skill: true);
        unitObj.p_UnitData.setSwap();
        UnitManager.UpdateParts(unitObj);
    }

    public static void OnRevival(UnitController UnitObj, float fnDealyCallTime) =>
        UnitObj.p_UnitState.ChangeState(UnitState.eSTATE.Revival, new UnitState.RevivalParam(fnDealyCallTime));

    /// <summary>Revives a unit at another position.</summary>
    public static void OnRespawn(UnitController UnitObj, int nHP, int nMaxHP, Vector3 vDestPos, float fAngle)
    {
        if (nHP < 0 || nHP > nMaxHP)
        {
            Debug.LogError($"Revival - Currnet HP {nHP}, unit[{UnitObj.p_UnitData.InstantID}] is hp wrong!! Current Max Hp: {nMaxHP}");
            return;
        }
        (UnitObj.p_UnitData[SyncVar.UNIT_HP], UnitObj.p_UnitData[SyncVar.UNIT_MAXHP]) = (nHP, nMaxHP);
        Vector3 place = UnitObj.p_UnitAgent.MoveWarp(vDestPos, checkNearestPoint: true, checkRayCast: false);
        if (Vector3.Distance(place, vDestPos) < CHECK_INTERPOLATION_DISTANCE) UnitObj.LookAt(fAngle);
        // The status bar was removed when the unit died, so it has to be created again.
        UnitManager.UpdateStatusBar(UnitObj, bRevival: true);
        OnRevival(UnitObj, 0);
        if (UnitObj is not PCController) return;
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
        CameraHandler.Instance?.SetTargetNPosition(UnitObj);
    }

    public static void OnWarp(UnitController UnitObj, Vector3 vDestPos, float fAngle) => Units?.Warp(UnitObj, vDestPos, fAngle);

    /// <summary>Makes a unit use a gimmick, for example to gather something.</summary>
    public static void OnGather(UnitController? targetObject, UnitController? unitObject, float fCastingTimeMs)
    {
        if (unitObject is not null) (targetObject as GimmickController)?.Occupy(unitObject, fCastingTimeMs * 0.001f);
    }

    public static void OnRotate(UnitController unitObject, float fAniTime, float fAngle) =>
        unitObject.p_UnitState.ChangeState(UnitState.eSTATE.Rotate, new UnitState.RotateParam(fAniTime, fAngle));

    /// <summary>Shows how much the player's combat power has changed.</summary>
    public static void ShowCombatUi(int nOldPower, int nNewPower) =>
        UIManager.Instance?.Open<CombatPowerBoxUI, CombatPowerBoxUI.CombatPowerParam>(eUI_TYPE.CombatPowerPopUp, new(nOldPower, nNewPower));

    /// <summary>Whether the unit is the player's character, or a creature that he has summoned.</summary>
    static bool IsMine(UnitController unit) =>
        unit is PCController
        || (unit.GetControllerType() == UnitController.eControllerType.CREATURE && Units?.IsPc(unit.p_UnitData[SyncVar.CREATURE_SUMMONER_INSTANT_ID]) == true);
}
