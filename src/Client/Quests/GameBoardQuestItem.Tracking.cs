using ardo_define;
using Ardo.Data;

namespace Ardo.Quests;

// Updates the entry's direction arrow, distance and remaining time, ten times a second.
public sealed partial class GameBoardQuestItem
{
    const float LOOK = 0.1f, WARING_TIME = 30;

    /// <summary>The arrow towards the quest's destination, and the distance in metres.</summary>
    public Sprite m_objAuto = null!;
    public Label m_lbDistance = null!;

    /// <summary>Shown only for quests with a time limit.</summary>
    public Bar m_progressTime = null!;
    public Label m_labelTime = null!;

    /// <summary>The seconds until the quest is cancelled, shown while the player is outside its area.</summary>
    public Node m_objCancel = null!;
    public Label m_lbCancelTimer = null!;

    int m_fPrevDistance = -1;

    protected override void OnCreated() => Every(LOOK, CoProcess);

    void CoProcess()
    {
        if (m_questInfo is not { } quest) return;
        if ((m_nMissing, m_nHeld, m_bAccompanied, m_bTooWeak) != (MissingFor(quest), quest.StateCollect.Sum(HeldFor), IsAccompanied, IsTooWeak(quest))) Show();
        UpdateGuideArrow(quest);
        UpdateTime(quest);
        UpdateCancelTimer(quest);
    }

    static int MissingFor(Quest.QuestElement quest)
    {
        if (quest.Fail || quest.WaitLevelUp || quest.IsComplete) return 0;
        for (int i = 0; i < quest.StateCollect.Count; i++)
            if (quest.StateCollect[i] is { Category: QuestCategory_e.Active } state && state.Count < state.ObjectCount
                && QuestAims.MissingKey(state.ObjectMetaId) is > 0 and int key) return key;
        return 0;
    }

    /// <summary>
    /// Updates the arrow towards the quest's destination. Quests that wait for a level, are complete, or are done in a window have no destination and no arrow.
    /// </summary>
    void UpdateGuideArrow(Quest.QuestElement quest)
    {
        Vector4 goal = quest.WaitLevelUp || quest.IsComplete || quest.StateCollect.Any(state => state.Category == QuestCategory_e.Impossible) ? default
            : QuestManager.GetAutoQuestLocation(quest.MetaId);
        Vector3 place = new(goal.X, goal.Y, goal.Z);
        bool shown = goal != default && QuestArrow.AngleTo(place) is not null;
        (m_objAuto.Node.Active, m_lbDistance.Node.Active) = (shown, shown);
        if (!shown) return;
        m_objAuto.Node.LocalAngles = new(0, 0, (int)QuestArrow.AngleTo(place)!.Value);
        int metres = Math.Max(1, (int)QuestArrow.DistanceTo(place)!.Value);
        if (metres == m_fPrevDistance) return;
        m_fPrevDistance = metres;
        m_lbDistance.Text = $"{metres}m";
    }

    void UpdateTime(Quest.QuestElement quest)
    {
        float left = quest.CalcRemainTime(), limit = (quest.MetaData?.Time_limit ?? 0) * 0.001f;
        bool shown = left > 0 && quest.QuestType != QuestType_e.Outbreak && quest.IsAbleQuest && !QuestManager.IsReward(quest.MetaId);
        m_progressTime.Node.Active = shown;
        if (!shown) return;
        m_progressTime.Value = limit > 0 ? Math.Clamp((limit - left) / limit, 0, 1) : 0;
        m_labelTime.Text = OutBreakQuestUI.TimeText((int)left);
        // Some quests are won when the time is over.
        bool isWon = quest.MetaData?.Objective_type1 is QuestCategory_e.Survival or QuestCategory_e.Protect;
        m_labelTime.Color = left < WARING_TIME && !isWon ? ConfigData.UIColor.QUEST_ITEM_COLOR_1 : ConfigData.UIColor.NORMAL_COLOR;
    }

    void UpdateCancelTimer(Quest.QuestElement quest)
    {
        int left = quest.CancelTimer == 0 || IsDone ? 0 : (int)((quest.CancelTimer - TimeManager.ServerTicks) / TimeSpan.TicksPerSecond) + 1;
        m_objCancel.Active = left > 0;
        if (left > 0) m_lbCancelTimer.Text = left.ToString();
    }
}
