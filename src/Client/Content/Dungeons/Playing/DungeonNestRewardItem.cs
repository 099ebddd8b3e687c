using Ardo.Data;
using dungeon_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>Shows the progress to the next reward that the players get during a raid, and the sum of all rewards up to it.</summary>
public sealed class DungeonNestRewardItem : Component
{
    const int STEP = 21900;

    public Bar m_progressGauge = null!;
    public Label m_lbRewardStep = null!, m_lbRewardCount = null!;

    /// <summary>Explains the gauge while the player holds it down.</summary>
    public Node m_objTooltip = null!;

    int m_currentIndex = -1;

    static List<middle_reward> Steps => DataManager.Instance.Access<Dungeon>().DungeonStepMeta?.Middle_rewards ?? [];

    public void Initialize()
    {
        m_currentIndex = -1;
        Set(-1, Steps.FirstOrDefault()?.Contribution ?? 0);
    }

    /// <summary>Updates the gauge, which covers the range between two rewards.</summary>
    public void Set(int currentGauge, int nextGauge)
    {
        List<middle_reward> steps = Steps;
        int index = steps.FindIndex(step => step.Contribution == nextGauge), before = index >= 1 ? steps[index - 1].Contribution : 0;
        m_progressGauge.Value = nextGauge == before ? 0 : (float)(currentGauge - before) / (nextGauge - before);
        if (index < 0 || index == m_currentIndex) return;
        m_lbRewardStep.Text = LocalizeText.Translation(STEP, index + 1);
        m_lbRewardCount.Text = UiFormat.Number(steps.Take(index + 1).Sum(AmountOf));
        m_currentIndex = index;
    }

    [Bound]
    void OnPressShowTooltip() => m_objTooltip.Active = true;

    [Bound]
    void OnReleaseShowTooltip() => m_objTooltip.Active = false;

    static int AmountOf(middle_reward step) =>
        (MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list ?? []).Sum(value => value.Value);
}
