using skill_meta;
using unit_meta;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>Shows on the units what happens in fights, whether the server tells it or the player's own game.</summary>
public sealed partial class LogicManager : SingletonMB<LogicManager>
{
    /// <summary>Whoever rises farther from the place keeps looking where it looked.</summary>
    const float CHECK_INTERPOLATION_DISTANCE = 2;

    static UnitManager? Units => UnitManager.Instance;

    /// <summary>Another unit begins a skill where the server saw it.</summary>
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

    /// <summary>The unit reacts to a blow; who evades goes on with what it does.</summary>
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

    /// <summary>Health changes, and a number tells how much when the player has a part in it.</summary>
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
        if (hitResult == UnitDamageFontItem.eHitResult.Unbeatable) MessageSender.Instance.RacingUnbeatable(defender.p_UnitData.InstantID);
    }

    /// <summary>Numbers fly only where the player's side deals or suffers.</summary>
    public static bool checkDamageHud(UnitController attacker, UnitController defender) => IsMine(defender) || IsMine(attacker);

    /// <summary>Whether the number is what the player's side deals, not what it suffers.</summary>
    public static bool isAttack(UnitController attacker, UnitController defender) => defender is not PCController && (IsMine(attacker) || !IsMine(defender));

    public static void OnDead(int nInstantID)
    {
        if (Units?.GetUnit(nInstantID) is { } unit)
            unit.p_UnitState.ChangeState(UnitState.eSTATE.Dead,
                new UnitState.DeadParam(unit.p_UnitState.IsKnockdownState() ? AniType_e.Hit_Knockdown_Die : AniType_e.Dead));
    }

    /// <summary>The other weapon is in the hand; in full fury that helps to keep it.</summary>
    public static void OnWeaponSwap(UnitController unitObj)
    {
        if (unitObj is PCController pc && pc.IsAwaken() && pc.p_UnitData[SyncVar.UNIT_SPIRIT_GAIN_WHEN_AWAKENING] is > 0 and var gain)
            pc.IncreaseSpirit(gain, SyncVar.PC_END, use_swap_skill: true);
        unitObj.p_UnitData.setSwap();
        UnitManager.UpdateParts(unitObj);
    }

    public static void OnRevival(UnitController UnitObj, float fnDealyCallTime) =>
        UnitObj.p_UnitState.ChangeState(UnitState.eSTATE.Revival, new UnitState.RevivalParam(fnDealyCallTime));

    /// <summary>A unit rises at another place.</summary>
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
        // The gauge over its head has gone with the fall.
        UnitManager.UpdateStatusBar(UnitObj, bRevival: true);
        OnRevival(UnitObj, 0);
        if (UnitObj is not PCController) return;
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
        CameraHandler.Instance?.SetTargetNPosition(UnitObj);
    }

    /// <summary>A unit is somewhere else at once.</summary>
    public static void OnWarp(UnitController UnitObj, Vector3 vDestPos, float fAngle) => Units?.Warp(UnitObj, vDestPos, fAngle);

    /// <summary>A unit works on something in the world.</summary>
    public static void OnGather(UnitController? targetObject, UnitController? unitObject, float fCastingTimeMs)
    {
        if (unitObject is not null) (targetObject as GimmickController)?.Occupy(unitObject, fCastingTimeMs * 0.001f);
    }

    public static void OnRotate(UnitController unitObject, float fAniTime, float fAngle) =>
        unitObject.p_UnitState.ChangeState(UnitState.eSTATE.Rotate, new UnitState.RotateParam(fAniTime, fAngle));

    /// <summary>Shows the player by how much his strength has changed.</summary>
    public static void ShowCombatUi(int nOldPower, int nNewPower) =>
        UIManager.Instance?.Open<CombatPowerBoxUI, CombatPowerBoxUI.CombatPowerParam>(eUI_TYPE.CombatPowerPopUp, new(nOldPower, nNewPower));

    /// <summary>The player, and who was called by him.</summary>
    static bool IsMine(UnitController unit) =>
        unit is PCController
        || (unit.GetControllerType() == UnitController.eControllerType.CREATURE && Units?.IsPc(unit.p_UnitData[SyncVar.CREATURE_SUMMONER_INSTANT_ID]) == true);
}
