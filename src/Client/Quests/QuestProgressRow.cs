using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using quest_meta;
using reputation_meta;

namespace Ardo.Quests;

/// <summary>A mission or an achievement: its progress, its rewards and the button to take them.</summary>
public sealed class QuestProgressRow : Row<quest_data>
{
    /// <summary>Text id of the reason that the disabled button shows while the mission isn't complete.</summary>
    internal const int NOT_DONE = 85520;

    const int COUNT = 57001, HOURS = 82720;

    public Sprite m_sprIcon = null!, m_sprTown = null!;
    public Label m_lbName = null!, m_lbDescription = null!, m_lbCount = null!;
    public Bar m_bar = null!;
    public RowPool<RewardItem.IRewardData> m_rewards = null!;
    public Button m_btnTake = null!;

    /// <summary>Opens the window in which the mission is done. Shown instead of <see cref="m_btnTake"/> until the reward can be taken.</summary>
    public Button? m_btnShortcut;

    public Node m_objDone = null!;

    /// <summary>The icon of the town whose reputation the mission raises.</summary>
    public Node m_objTown = null!;

    public enum eSTATE
    {
        None,
        Progress,
        Rewardable,
        Complete,
    }

    static Quest Quests => DataManager.Instance.Access<Quest>();

    public static eSTATE GetState(quest_data row) =>
        Quests.IsReward(row.Meta_id) ? eSTATE.Rewardable
        : Quests.GetQuestInfo(row.Meta_id) is not null ? eSTATE.Progress
        : Quests.IsComplete(row.Meta_id) ? eSTATE.Complete
        : eSTATE.None;

    /// <summary>Returns the progress from 0 to 1.</summary>
    public static float GetRatio(quest_data row) => GetCount(row) / (float)Math.Max(1, row.Objective_count1);

    /// <summary>Returns a hash that changes with the state or the progress of any of these missions.</summary>
    public static int GetStateHash(IEnumerable<quest_data> rows) =>
        rows.Aggregate(0, (stand, row) => HashCode.Combine(stand, row.Meta_id, GetState(row), GetCount(row)));

    protected override void Show(quest_data row)
    {
        eSTATE state = GetState(row);
        m_sprIcon.SpriteName = GameDataFunc.GetQuestCategoryIcon(row.Objective_type1);
        reputation_data? town = row.Reputation_zone == 0
            ? null : MetaTable.Instance.All<reputation_data>().FirstOrDefault(town => town.Zone_meta_id == row.Reputation_zone);
        m_objTown.Active = town is not null;
        m_sprTown.SpriteName = town?.Reputation_icon ?? "";
        m_lbName.Text = row.Meta_name;
        m_lbDescription.Text = row.Sname;
        m_lbCount.Text = LocalizeText.Translation(COUNT, GetCount(row), row.Objective_count1);
        m_bar.Value = GetRatio(row);
        m_rewards.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id_basic));
        m_objDone.Active = state == eSTATE.Complete;
        m_btnShortcut?.Active = state == eSTATE.Progress && QuestManager.GetShortcutType(row.Objective_type1, row.Type) != 0;
        m_btnTake.Active = state != eSTATE.Complete && m_btnShortcut?.Active != true;
        m_btnTake.DisabledReason = state == eSTATE.Rewardable ? "" : LocalizeText.Translation(NOT_DONE);
        if (state != eSTATE.Progress || IsItsTime(row)) return;
        // Outside the mission's hours no progress counts.
        m_btnTake.DisabledReason = LocalizeText.Translation(HOURS, row.Clear_time_start, row.Clear_time_end + 1);
        m_btnShortcut?.Active = false;
        m_btnTake.Active = true;
    }

    /// <summary>Whether the current hour is one of the mission's hours, the last one included. Always true for missions without fixed hours.</summary>
    static bool IsItsTime(quest_data row) => row is { Clear_time_start: 0 } or { Clear_time_end: 0 }
        || (TimeManager.Instance.GetCurrentTime(isLocalTime: true).Hour is var hour && row.Clear_time_start <= hour && hour <= row.Clear_time_end);

    static int GetCount(quest_data row) => GetState(row) is eSTATE.Rewardable or eSTATE.Complete
        ? row.Objective_count1 : Quests.GetQuestInfo(row.Meta_id)?.StateCollect.FirstOrDefault()?.Count ?? 0;

    [Bound]
    void OnClickShortcut() => QuestManager.ExcuteShortcut(Data.Meta_id);

    [Bound]
    void OnClickTake() => QuestHandler.RewardGet(Data.Meta_id);
}
