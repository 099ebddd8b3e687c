using skill_meta;
using unit_meta;

namespace Ardo.World;

public sealed partial class UnitState
{
    [Flags]
    public enum eSTATE
    {
        None = 0,
        Idle = 1,
        Move = 2,
        Spawn = 4,
        Dead = 32,
        Die = 64,
        Revival = 128,
        Skill = 256,
        DeadPvp = 1024,
        Gather = 2048,
        Rotate = 4096,
        Sit = 8192,
        ChairSit = 16384,
        Fishing = 32768,
        Pull = 65536,
        HitUpPush = 131072,
        HitAir = 262144,
        HitAirHit = 524288,
        Knockdown = 1048576,
        HitKnockdownLoop = 2097152,
        HitGuard = 4194304,
    }

    /// <summary>The parameters with which a state starts.</summary>
    public interface IParam;

    /// <summary>fFade is the cross-fade time in seconds.</summary>
    public sealed record IdleParam(float fFade = FADE) : IParam;

    /// <summary>The animation with which the unit appears.</summary>
    public sealed record SpawnParam(AniType_e eType) : IParam;

    public sealed record DeadParam(AniType_e eType) : IParam;

    /// <summary>The animation with which the loser of a duel falls.</summary>
    public sealed record DeadPvpParam(AniType_e eType = AniType_e.Hit_Knockdown) : IParam;

    /// <summary>Seconds that the unit still lies on the ground before it gets up.</summary>
    public sealed record RevivalParam(float fDelay) : IParam;

    public sealed record SkillParam(
        skill_data skillMetaData, UnitSkill.E_PROCESS eProcess, Vector3 vAttackDir, UnitController? shotTarget = null,
        item_meta.item_data? usedItemMetaData = null, int Projectile_hi = 0) : IParam;

    public sealed record FishingParam(
        skill_data skillMetaData, UnitSkill.E_PROCESS eProcess, Vector3 vAttackDir, UnitController? shotTarget,
        item_meta.item_data? usedItemMetaData = null) : IParam;

    /// <summary>A hit: its direction, the position to which it pushes the unit, and the seconds for which the unit lies or is airborne.</summary>
    public sealed record HitParam(Vector3 vHitDir, Vector3 vHitDestPos, float fKnockdownOrAirborne, UnitController? attacker, BeAttacked_e eHitType) : IParam;

    public sealed record HitAirParam(Vector3 vHitDestPos, float fTime, UnitController? attacker) : IParam;

    public sealed record HitKnockdownLoopParam(float fTime) : IParam;

    public sealed record GatherParam(float fTime, Vector3 vDir, gimmick_meta.GimmickType_e eGimmickType) : IParam;

    public sealed record RotateParam(float fAnimationTime, float fRotateY) : IParam;

    /// <summary>Whether the unit sits down (true) or gets up (false), and whether the animation for this movement is played.</summary>
    public sealed record SitParam(bool bSit, bool bBegin) : IParam;

    /// <summary>fSensitivity is the share of the whole distance by which the unit is pulled per second.</summary>
    public sealed record PullParam(float fSensitivity, Vector3 vDestPosition) : IParam;
}
