/*
 * Joins the player's stored progress with the table row and step of the mission to fill one line
 * of the mission list. Below the step's level limit, the level text replaces the progress node and
 * the button gives that text as its reason. Taking a reward only sends a request; the stored
 * mission changes when MissionsReceiver handles the answer.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using mission_meta;

namespace Ardo.Progression;

/// <summary>Shows a mission with its current step, its progress, and the stat that it increases permanently.</summary>
public sealed class MissionNormalItem : Row<Quest.StepQuestElement>
{
    const int COUNT = 57001, LEVEL = 85504, TOTAL = 85505, NOT_DONE = QuestProgressRow.NOT_DONE;

    public Sprite m_sprIcon = null!, m_sprStat = null!;
    public Label m_lbName = null!, m_lbDescription = null!, m_lbCount = null!, m_lbLevel = null!, m_lbReward = null!, m_lbTotal = null!;
    public Node m_objProgress = null!;
    public Bar m_bar = null!;
    public Button m_btnTake = null!;

    protected override void Show(Quest.StepQuestElement mission)
    {
        // GetStep moves on to the next step if the current one is completed, and gives null after
        // the last.
        if (MetaTable.Instance.Get<mission_data>(mission.MetaId) is not { } row || MissionNormalPage.GetStep(mission) is not { } step) return;
        m_sprIcon.SpriteName = step.Icon_name;
        m_lbName.Text = step.Step_name;
        m_lbDescription.Text = string.Format(step.Step_condition_string, step.Condition_count);
        ShowReward((StatType_e)row.Reward_status_type, step);
        // Without a player the comparison is false, so the step counts as locked.
        bool open = DataManager.Instance.Player?.Level >= step.Limited_level;
        (m_objProgress.Active, m_lbLevel.Node.Active) = (open, !open);
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, step.Limited_level);
        // Capped so that surplus progress isn't shown: 7 of 5 appears as 5 of 5, with a full bar.
        int count = Math.Min(mission.StateCollect[0].Count, step.Condition_count);
        m_lbCount.Text = LocalizeText.Translation(COUNT, count, step.Condition_count);
        // The cast keeps the fraction, since dividing the integers would give 0 until the goal is
        // reached. A goal below 1 leaves the bar empty instead of dividing by zero.
        m_bar.Value = step.Condition_count < 1 ? 0 : count / (float)step.Condition_count;
        // The level limit is checked first, so a locked step names the level even if its state is
        // Rewardable.
        m_btnTake.DisabledReason = !open ? m_lbLevel.Text : mission.StateType == QuestStates_e.Rewardable ? "" : LocalizeText.Translation(NOT_DONE);
    }

    void ShowReward(StatType_e stat, step step)
    {
        // StatLine formats the amount to suit the stat; the gain is this step's own value, while
        // the total below is the accumulated value from the same step.
        StatLine gain = new(stat, "", step.Reward_status_value);
        m_lbReward.Text = $"{gain.Title} +{gain.Text}";
        m_lbTotal.Text = LocalizeText.Translation(TOTAL, new StatLine(stat, "", step.Reward_status_value_accumulate).Text);
        m_sprStat.SpriteName = stat switch
        {
            StatType_e.MaxHp_Base => "icon_stat3",
            StatType_e.Defense_Base => "icon_stat2",
            _ => "icon_stat1",
        };
    }

    [Bound]
    void OnClickTake() => NormalMissionProcessor.OnRewardGet(Data.MetaId);
}
