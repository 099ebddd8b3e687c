using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the result of an enhancement. All result windows for equipment and socket items use this class with different window types.</summary>
public sealed class ItemUpgradeResultUI : EnhanceResultUI, IUIParam<EnhanceOutcome>
{
    /// <summary>The window type; set by the template.</summary>
    public eUI_TYPE m_type;
    public ChanceWheel m_stage = null!;

    EnhanceOutcome? m_outcome;

    /// <summary>Opens a result window, or ends the attempt if the window isn't available.</summary>
    public static void Open(eUI_TYPE type, EnhanceOutcome outcome)
    {
        if (UIManager.Instance?.Open<ItemUpgradeResultUI, EnhanceOutcome>(type, outcome) is null) outcome.Run.End();
    }

    public override eUI_TYPE GetUIType() => m_type;

    public override void Initialize() => On(m_stage.Pressed, OnPress);

    public void Set(EnhanceOutcome param)
    {
        m_outcome = param;
        Set(param.Run);
    }

    protected override float Play(EnhanceAttempt run) => m_outcome is { } outcome ? m_stage.Play(outcome, run.Before) : 0;

    protected override void ShowEnd(EnhanceAttempt run)
    {
        if (m_outcome is { } outcome) m_stage.ShowEnd(outcome, run.After);
    }
}
