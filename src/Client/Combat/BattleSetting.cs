namespace Ardo.Combat;

/// <summary>How blows feel: the numbers that units, camera and windows look up at each use.</summary>
public sealed class BattleSetting : SingletonMB<BattleSetting>
{
    /// <summary>The dead slide back by this much in the first frame, and by less in each that follows.</summary>
    public float DeadPush = 0.05f, DeadDecreaseSpeed = 0.001f;

    /// <summary>Share of its pace that time wins back in each frame after a boss has died.</summary>
    public float DeadTimeScale = 0.004f;

    /// <summary>Seconds for which a usual blow holds whoever strikes. All else that one sees and hears of a blow grows with its own.</summary>
    public float HitStopTime = 0.04f;

    /// <summary>From so many times a usual blow on one is heard, and seen on the body, as a heavy one.</summary>
    public float HeavyHitRatio = 1.4f;

    /// <summary>Degrees by which a usual blow jolts the view when it lands, and seconds of that.</summary>
    public float HitShake = 0.1f, BlowJoltTime = 0.09f, BlowJoltInterval = 0.03f;

    public float HitScale = 1.02f;
    public float KnockbackSpeed = 7;

    /// <summary>Metres, and seconds of a step and of the whole shake.</summary>
    public float ShakeModelSensitivity = 0.1f, ShakeModelInterval = 0.05f, ShakeModelTime = 0.5f;

    public float HitEffectTime = 0.05f;
    public float hitEffectHeightOffset = 0.5f;
    public float hitEffectStrength = 3;

    /// <summary>Seconds between two blows of a button that is held.</summary>
    public float LockNormalAttackTime = 0.2f;

    public float LinkSkillWaitTime = 2000;
    public float FadeInOutDistance = 10;
    public float m_SpecialSkillActiveTime = 0.5f;
    public float m_UnbeatableOnSkill = 0.5f;
    public float AirBorneBlendingFadeLength = 0.2f;

    /// <summary>A monster runs when it is faster than its walk by more than this share.</summary>
    public float m_MonsterAniFactor = 0.2f;

    /// <summary>The camera's view in degrees while the player rides fast.</summary>
    public int m_VehicleRideFov = 100;

    public float m_VehicleRideFovDelayTime = 0.5f, m_VehicleRideFovAniTimeStart = 0.2f, m_VehicleRideFovAniTimeEnd = 0.2f;
}
