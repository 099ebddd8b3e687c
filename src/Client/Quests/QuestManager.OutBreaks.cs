using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_event;
using quest_meta;

namespace Ardo.Quests;

// The outbreak in the player's zone, whether he takes part in it or not.
public sealed partial class QuestManager
{
    int m_nOutBreakQuestMetaId;
    double m_nRemainOutBreakTime, m_nOutBreakBegins;

    /// <summary>The result of the last outbreak until the player has seen it; null if there is none to show.</summary>
    sn_outbreak_result? m_outBreakResult;

    public static bool IsOutBreakQuset => OutBreakQuestMetaId != 0;

    /// <summary>Meta id of the running outbreak quest; 0 while there is no outbreak.</summary>
    public static int OutBreakQuestMetaId => Instance.m_nOutBreakQuestMetaId;

    /// <summary>
    /// The outbreak in this zone, or the one that is announced; null for none. Announcements contain only the time, so the quest is looked up by the zone.
    /// </summary>
    public static quest_data? CurrentOutBreak => IsOutBreakQuset ? MetaTable.Instance.Get<quest_data>(OutBreakQuestMetaId)
        : Instance.m_nOutBreakBegins > Clock.WallTime
            ? MetaTable.Instance.All<quest_data>()
                .FirstOrDefault(row => row is { Type: ardo_define.QuestType_e.Outbreak, Quest_meta_prior: 0 } && row.Zone_meta_id == Here)
        : null;

    public int CurrentOutbreakCount { get; set; }

    /// <summary>Whether the player was teleported to the outbreak and may return.</summary>
    public bool IsOutBreakReturnPosition { get; set; }

    /// <summary>Seconds until the outbreak ends.</summary>
    public int OutBreakQuestRemainTime => (int)(m_nRemainOutBreakTime - Clock.WallTime);

    /// <param name="nRemainTime">Milliseconds until the outbreak begins.</param>
    public void OutBreakQuestCount(int nRemainTime)
    {
        m_nOutBreakBegins = Clock.WallTime + (nRemainTime * 0.001);
        MessageSender.Instance.QuestOutBreakCountDown(nRemainTime);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <param name="nRemainTime">Milliseconds until the outbreak ends.</param>
    public void OutBreakQuestStart(int nQuestMetaId, int nRemainTime)
    {
        (m_nOutBreakQuestMetaId, m_nRemainOutBreakTime) = (nQuestMetaId, Clock.WallTime + (nRemainTime * 0.001));
        MessageSender.Instance.QuestOutBreakStart(nQuestMetaId);
        if (MetaTable.Instance.Get<quest_data>(nQuestMetaId) is { } row)
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.OutBreak, Notice1 = row.Meta_name,
                Notice2 = string.Join('\n', QuestObjectiveLine.Of(row, done: false)
                    .Select(aim => aim.Count.Length > 0 ? $"{aim.What} ({aim.Count})" : aim.What)),
            });
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Ends the outbreak. Players who took part get to see the result.</summary>
    public void OutBreakQuestResult(sn_outbreak_result packet)
    {
        bool took = QuestHandler.GetFirstQuestByType(ardo_define.QuestType_e.Outbreak) is not null;
        ResetOutBreakQuest();
        MessageSender.Instance.QuestOutBreakEnd();
        UIManager.Instance?.Close(eUI_TYPE.QuestOutBreak);
        if (took) m_outBreakResult = packet;
        ShowOutBreakResult();
        GetQuestHandler.SetRemoveQuest(packet.Quest_meta_id);
        AutoPlayManager.Instance.EndOutbreak(packet.Quest_meta_id);
    }

    /// <summary>Clears the result of the outbreak after the player has seen it.</summary>
    public void SeeOutBreakResult() => m_outBreakResult = null;

    /// <summary>
    /// Opens the result window as soon as no dialogue, cut-scene or notice is in the way. A result that wasn't seen is shown after a reconnect or a change of
    /// zones.
    /// </summary>
    void ShowOutBreakResult()
    {
        if (m_outBreakResult is not { } result) return;
        WaitManager.Instance.OnRunWaitAction(nameof(OutBreakQuestResult),
            [static () => !PlayerAttention.IsTalking && !PlayerAttention.IsFilmRunning && !NoticeQueue.Instance.IsSpeaking],
            () => UIManager.Instance?.Open<IWindow, sn_outbreak_result>(eUI_TYPE.QuestOutBreakReward, result), bReplace: true);
    }

    public void ResetOutBreakQuest()
    {
        (m_nOutBreakQuestMetaId, CurrentOutbreakCount, m_nRemainOutBreakTime, m_nOutBreakBegins) = (0, 0, 0, 0);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>
    /// Forgets the outbreak when the player leaves its zone: the server doesn't report the end to him, but announces the outbreak again if he returns.
    /// </summary>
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
