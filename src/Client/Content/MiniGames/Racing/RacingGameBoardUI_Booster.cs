namespace Ardo.Content;

/// <summary>The gauge round the button that lets the mount gallop; it glows when it is full.</summary>
public sealed class RacingGameBoardUI_Booster : Component
{
    const float LOW = 0.3f;

    /// <summary>Well filled, and nearly empty.</summary>
    public Sprite m_Gauge01 = null!, m_Gauge02 = null!;

    public Node m_objReady = null!;

    protected override void Update()
    {
        if (MiniGameManager.Playing<RacingGameProcessor>() is not { } race) return;
        float rate = race.BoostRate;
        (m_Gauge01.Active, m_Gauge02.Active) = (rate >= LOW, rate < LOW);
        m_Gauge01.FillAmount = m_Gauge02.FillAmount = rate;
        m_objReady.Active = BoostGauge.IsUseBoostAble;
    }

    [Bound]
    void OnPressButton() => MiniGameManager.Playing<RacingGameProcessor>()?.UseBooster();
}
