namespace Ardo.Content;

/// <summary>The boost gauge around its button, lit while the boost is ready.</summary>
public sealed class RacingGameBoardUI_Booster : Component
{
    const float LOW = 0.3f;

    /// <summary>The gauge's two colours: for normal and for low values.</summary>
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
