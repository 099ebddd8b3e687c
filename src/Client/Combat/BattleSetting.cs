namespace Ardo.Combat;

/// <summary>Tuning values of combat. Units, camera and windows read them at each use, so changes take effect at once.</summary>
public sealed class BattleSetting : SingletonMB<BattleSetting>
{
    /// <summary>Metres by which a dead unit slides back in the first frame, and by how much this distance shrinks in each following frame.</summary>
    public float DeadPush = 0.05f, DeadDecreaseSpeed = 0.001f;

    /// <summary>After a boss has died, the time scale starts at 0 and grows by this value per frame, up to 1.</summary>
    public float DeadTimeScale = 0.004f;

    /// <summary>
    /// Seconds for which a normal hit pauses its attacker and its target. The strength of a hit is its own pause divided by this value, and scales the hit's
    /// effect, flash and camera shake.
    /// </summary>
    public float HitStopTime = 0.04f;

    /// <summary>
    /// Hits of this strength or more (a normal hit has 1) play an additional heavy sound, and briefly enlarge the model of the creature that they strike.
    /// </summary>
    public float HeavyHitRatio = 1.4f;

    /// <summary>Camera shake of a normal hit: degrees, duration and interval in seconds.</summary>
    public float HitShake = 0.1f, BlowJoltTime = 0.09f, BlowJoltInterval = 0.03f;

    public float HitScale = 1.02f;
    public float KnockbackSpeed = 7;

    /// <summary>Shake of a unit's model: amplitude in metres, then seconds for one step and for the whole shake.</summary>
    public float ShakeModelSensitivity = 0.1f, ShakeModelInterval = 0.05f, ShakeModelTime = 0.5f;

    public float HitEffectTime = 0.05f;
    public float hitEffectHeightOffset = 0.5f;
    public float hitEffectStrength = 3;

    /// <summary>Seconds between two normal attacks while the attack button is held.</summary>
    public float LockNormalAttackTime = 0.2f;

    public float LinkSkillWaitTime = 2000;
    public float FadeInOutDistance = 10;
    public float m_SpecialSkillActiveTime = 0.5f;
    public float m_UnbeatableOnSkill = 0.5f;
    public float AirBorneBlendingFadeLength = 0.2f;

    /// <summary>A monster uses its run animation when it is faster than its walk speed by more than this share (0.2 = 20 %).</summary>
    public float m_MonsterAniFactor = 0.2f;

    /// <summary>Field of view in degrees during a speed boost on a vehicle.</summary>
    public int m_VehicleRideFov = 100;

    public float m_VehicleRideFovDelayTime = 0.5f, m_VehicleRideFovAniTimeStart = 0.2f, m_VehicleRideFovAniTimeEnd = 0.2f;
}
