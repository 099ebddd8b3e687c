using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using gimmick_meta;
using quest_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Panel on the game screen during an outbreak: remaining time, progress and ranking.</summary>
public sealed class OutBreakQuestUI : UIBase2D
{
    const int LATE = 30, ENOUGH = 23422;

    public Label m_labelTime = null!, m_lbTitle = null!, m_lbValue = null!;
    public Bar m_pbBar = null!;
    public Node m_objCompleteFx = null!;
    public OutBreakRanking m_pRanking = null!;

    float m_fValue;
    bool m_bWarned;

    /// <summary>Progress of work that all players share, from 0 to 1, and the name of the thing that they work on.</summary>
    float m_fShared;
    string m_strThing = "";

    static Quest.QuestElement? Mine => QuestHandler.GetFirstQuestByType(QuestType_e.Outbreak);

    /// <summary>The objective on which all players work together; null if each player has his own.</summary>
    static Quest.StateInfo? Shared => Mine?.StateCollect.FirstOrDefault(aim => aim.Category == QuestCategory_e.MultipleActive);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestOutBreak;

    public override void Initialize()
    {
        On<Message.OutBreakQuestRanking>(message => m_pRanking.SetData(message.RankingPacket));
        On<Message.OutBreakQuestProgress>(message => (m_fShared, m_strThing) = ((float)message.CurrentValue / Math.Max(1, message.MaxValue), message.Title));
        m_pRanking.Node.Active = false;
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    /// <summary>Formats seconds as minutes and seconds with two digits each, such as "07:05".</summary>
    public static string TimeText(int seconds) => UiFormat.Clock(seconds);

    protected override void OnOpen()
    {
        base.OnOpen();
        (m_fValue, m_bWarned, m_pbBar.Value) = (0, false, 0);
        (m_fShared, m_strThing) = (0, "");
        m_pbBar.Node.Active = m_lbTitle.Node.Active = Shared is not null;
        m_objCompleteFx.Active = false;
        if (MetaTable.Instance.Get<unit_data>(Shared?.ObjectMetaId ?? 0) is { } thing)
            (m_fShared, m_strThing) = ((float)QuestManager.Instance.CurrentOutbreakCount / GoalOf(Mine?.MetaData, thing), thing.Meta_name ?? "");
        m_labelTime.Color = ConfigData.UIColor.NORMAL_COLOR;
        Repeat(0.5f, ShowTime);
        ShowTime();
    }

    /// <summary>Returns how many times all players together have to use objects of this type to complete the outbreak.</summary>
    internal static int GoalOf(quest_data? quest, unit_data thing) =>
        Math.Max(1, MetaTable.Instance.Get<gimmick_data>(thing.Unit_ex_meta_id)?.Use_count ?? 1) * Math.Max(1, quest?.Objective_count1 ?? 1);

    protected override void Update()
    {
        if (Shared is not { } aim) return;
        m_fValue = Math.Min(1, m_fShared);
        m_objCompleteFx.Active = m_fValue >= 1;
        m_pbBar.Value = Math.Abs(m_pbBar.Value - m_fValue) < 0.01f ? m_fValue : m_pbBar.Value + ((m_fValue - m_pbBar.Value) * 0.2f);
        (m_lbTitle.Text, m_lbValue.Text) = (Label.Escape(m_strThing.Length > 0 ? m_strThing : aim.Desc), $"{(int)(m_fValue * 100)}%");
        // When the shared objective is complete, the character stops working on it, because further work doesn't count.
        if (m_fValue < 1 || m_strThing.Length == 0 || UnitManager.Instance?.PC is not { } pc || !pc.p_UnitState.IsGather()) return;
        pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENOUGH));
    }

    void ShowTime()
    {
        int left = QuestManager.Instance.OutBreakQuestRemainTime;
        // The client may have missed the message about the outbreak's end while the connection was lost.
        if (left < 0 || Mine is null)
        {
            SelfClose();
            MessageSender.Instance.QuestGameBoardRefresh();
            return;
        }
        m_labelTime.Text = TimeText(left);
        if (left >= LATE || m_bWarned) return;
        m_bWarned = true;
        m_labelTime.Color = ConfigData.UIColor.QUEST_ITEM_COLOR_1;
    }
}
