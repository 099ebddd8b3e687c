using Ardo.Combat;
using Ardo.World;
using Ardo.Wire;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The boost gauge as displayed, estimated between the server's messages. The server decides when it is ready, in use or empty.</summary>
public sealed class BoostGauge
{
    /// <summary>The estimate stops this far below the maximum, because only the server reports the gauge as full.</summary>
    const float UNSURE = 5000;

    const int SLOW = 60, EASY = 80, FAST = 100;

    readonly ConfigManager.Boost m_config = ConfigManager.Instance.config.minigame.racing.boost;

    readonly int m_nRideFov = BattleSetting.Instance?.m_VehicleRideFov ?? EASY;

    float m_fBoostGauge;

    public BoostGauge() => m_fBoostGauge = m_config.default_size;

    public float BoostRate => m_config.max_size <= 0 ? 0 : MathF.Floor(m_fBoostGauge / m_config.max_size * 1000) / 1000;

    public static RacingBoostStatusType_e State => (RacingBoostStatusType_e)(UnitManager.Instance?.PC?.p_UnitData[SyncVar.PC_RACING_BOOST_STATUS] ?? 0);

    public static bool IsUseBoostAble => State == RacingBoostStatusType_e.RacingBoostStatus_Ready;

    /// <summary>Restores the field of view that is used outside of races.</summary>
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

    /// <summary>Adds to the gauge. Returns the added amount in thousands or, if the gauge overflows, only the excess in thousands.</summary>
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
