using Ardo.Combat;
using Ardo.World;
using Ardo.Wire;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The gauge as the board draws it. The server has the true one, and says when it is full, burning or burnt out.</summary>
public sealed class BoostGauge
{
    /// <summary>Only the server fills the last of it.</summary>
    const float UNSURE = 5000;

    const int SLOW = 60, EASY = 80, FAST = 100;

    readonly ConfigManager.Boost m_config = ConfigManager.Instance.config.minigame.racing.boost;

    readonly int m_nRideFov = BattleSetting.Instance?.m_VehicleRideFov ?? EASY;

    float m_fBoostGauge;

    public BoostGauge() => m_fBoostGauge = m_config.default_size;

    public float BoostRate => m_config.max_size <= 0 ? 0 : MathF.Floor(m_fBoostGauge / m_config.max_size * 1000) / 1000;

    public static RacingBoostStatusType_e State => (RacingBoostStatusType_e)(UnitManager.Instance?.PC?.p_UnitData[SyncVar.PC_RACING_BOOST_STATUS] ?? 0);

    public static bool IsUseBoostAble => State == RacingBoostStatusType_e.RacingBoostStatus_Ready;

    /// <summary>Outside of races one sees as before.</summary>
    public void Release() => BattleSetting.Instance?.m_VehicleRideFov = m_nRideFov;

    public void Update(float seconds)
    {
        switch (State)
        {
            case RacingBoostStatusType_e.RacingBoostStatus_Ready:
                m_fBoostGauge = m_config.max_size;
                break;
            case RacingBoostStatusType_e.RacingBoostStatus_Ing:
                m_fBoostGauge = Math.Max(0, m_fBoostGauge - m_config.decrease * seconds);
                ChangeCameraFov(FAST);
                break;
            default:
                m_fBoostGauge = Math.Min(m_fBoostGauge + m_config.increase * seconds, m_config.max_size - UNSURE);
                ChangeCameraFov(m_fBoostGauge < m_config.default_size ? SLOW : EASY);
                break;
        }
    }

    /// <summary>Adds to it, and says how much, in thousands; when it runs over, how much that was.</summary>
    public int FullChargeBoos(float amount)
    {
        m_fBoostGauge += amount;
        float excess = m_fBoostGauge - m_config.max_size;
        m_fBoostGauge = Math.Min(m_fBoostGauge, m_config.max_size);
        return (int)((excess > 0 ? excess : amount) * 0.001f);
    }

    static void ChangeCameraFov(int fov)
    {
        if (BattleSetting.Instance is not { } feel || feel.m_VehicleRideFov == fov) return;
        feel.m_VehicleRideFov = fov;
        MiniGameManager.Playing<RacingGameProcessor>()?.ChangeCameraFov();
    }
}
