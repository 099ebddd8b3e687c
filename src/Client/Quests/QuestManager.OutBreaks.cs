using Ardo.Auto;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_event;
using quest_meta;

namespace Ardo.Quests;

// What has broken out in the player's zone, whether he takes part or not.
public sealed partial class QuestManager
{
    int m_nOutBreakQuestMetaId;
    double m_nRemainOutBreakTime, m_nOutBreakBegins;

    /// <summary>How the last one ended, until the player has seen it.</summary>
    sn_outbreak_result? m_outBreakResult;

    public static bool IsOutBreakQuset => OutBreakQuestMetaId != 0;

    /// <summary>0 while nothing has broken out.</summary>
    public static int OutBreakQuestMetaId => Instance.m_nOutBreakQuestMetaId;

    /// <summary>What has broken out here, or is about to; none while all is quiet. The server says of the latter only when.</summary>
    public static quest_data? CurrentOutBreak => IsOutBreakQuset ? MetaTable.Instance.Get<quest_data>(OutBreakQuestMetaId)
        : Instance.m_nOutBreakBegins > Clock.WallTime
            ? MetaTable.Instance.All<quest_data>()
                .FirstOrDefault(row => row is { Type: ardo_define.QuestType_e.Outbreak, Quest_meta_prior: 0 } && row.Zone_meta_id == Here)
        : null;

    public int CurrentOutbreakCount { get; set; }

    /// <summary>The player has gone there from elsewhere, and may go back.</summary>
    public bool IsOutBreakReturnPosition { get; set; }

    /// <summary>In seconds.</summary>
    public int OutBreakQuestRemainTime => (int)(m_nRemainOutBreakTime - Clock.WallTime);

    /// <param name="nRemainTime">In milliseconds.</param>
    public void OutBreakQuestCount(int nRemainTime)
    {
        m_nOutBreakBegins = Clock.WallTime + (nRemainTime * 0.001);
        MessageSender.Instance.QuestOutBreakCountDown(nRemainTime);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <param name="nRemainTime">In milliseconds.</param>
    public void OutBreakQuestStart(int nQuestMetaId, int nRemainTime)
    {
        (m_nOutBreakQuestMetaId, m_nRemainOutBreakTime) = (nQuestMetaId, Clock.WallTime + (nRemainTime * 0.001));
        MessageSender.Instance.QuestOutBreakStart(nQuestMetaId);
        if (MetaTable.Instance.Get<quest_data>(nQuestMetaId) is { } row)
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.OutBreak, Notice1 = row.Meta_name, Notice2 = row.Objective_string1 });
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>It is over, for everybody.</summary>
    public void OutBreakQuestResult(sn_outbreak_result packet)
    {
        bool took = QuestHandler.GetFirstQuestByType(ardo_define.QuestType_e.Outbreak) is not null;
        ResetOutBreakQuest();
        MessageSender.Instance.QuestOutBreakEnd();
        UIManager.Instance?.Close(eUI_TYPE.QuestOutBreak);
        if (took) m_outBreakResult = packet;
        ShowOutBreakResult();
        GetQuestHandler.SetRemoveQuest(packet.Quest_meta_id);
        if (AutoPlayManager.Instance.AutoQuestMetaId == packet.Quest_meta_id) AutoPlayManager.Instance.StopQuest();
    }

    /// <summary>He has read how it ended.</summary>
    public void SeeOutBreakResult() => m_outBreakResult = null;

    /// <summary>
    /// Whoever listens to somebody, watches a scene, or reads what his new level brings, sees it afterwards; and so does who has lost the line, or is on
    /// his way to another zone.
    /// </summary>
    void ShowOutBreakResult()
    {
        if (m_outBreakResult is not { } result) return;
        WaitManager.Instance.OnRunWaitAction(nameof(OutBreakQuestResult),
            [WaitManager.WaitTalk, static () => TimelineCutSceneManager.Instance?.IsPlay() != true, static () => !NoticeQueue.Instance.IsSpeaking],
            () => UIManager.Instance?.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, result), bReplace: true);
    }

    public void ResetOutBreakQuest()
    {
        (m_nOutBreakQuestMetaId, CurrentOutbreakCount, m_nRemainOutBreakTime, m_nOutBreakBegins) = (0, 0, 0, 0);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Nobody hears how it ends elsewhere; whoever comes back is told anew.</summary>
    void LeaveOutBreak()
    {
        if (!IsOutBreakQuset && m_nOutBreakBegins == 0) return;
        ResetOutBreakQuest();
        MessageSender.Instance.QuestOutBreakEnd();
    }

    public void OutBreakZoneWarp()
    {
        if (!IsOutBreakQuset) return;
        IsOutBreakReturnPosition = true;
        NetworkManager.Instance?.cq_outbreak_join(OutBreakQuestMetaId);
    }
}
