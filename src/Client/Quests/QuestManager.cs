using Ardo.Data;
using Ardo.Net;

namespace Ardo.Quests;

/// <summary>
/// Answers queries about the player's quests: which are active, where they lead, and whether leaving would cost progress. <see cref="Quest"/> stores them, <see
/// cref="QuestHandler"/> updates them, and processors and windows present them.
/// </summary>
public sealed partial class QuestManager : Singleton<QuestManager>, IReconnected, IZoneEntry
{
    QuestHandler? m_QuestHandler;

    public QuestHandler GetQuestHandler => m_QuestHandler ??= new();

    /// <summary>Whether the server still has to answer a request to restart or give up a quest.</summary>
    public bool IsWaitGiveUpPackget { get; private set; }

    /// <summary>Results of quests that the player hasn't seen yet.</summary>
    public Queue<QuestRewardUI.QuestRewardParam> EndedQuests { get; } = [];

    public void SetGiveUpPackget(bool bWait) => IsWaitGiveUpPackget = bWait;

    /// <summary>Stops all presentations of the previous zone. The server sends the pending events again.</summary>
    void IZoneEntry.OnZoneEnter()
    {
        ProcessGiveup();
        LeaveOutBreak();
        m_QuestHandler?.ResetRunProcessor();
    }

    /// <summary>Starts the quests whose required level the player reached in a dungeon, since no quests start there.</summary>
    void IZoneEntry.OnZoneLoaded()
    {
        m_QuestHandler?.CheckLevelUp();
        ShowOutBreakResult();
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (world.BeforeZoneMetaId == world.ZoneMetaID) return;
        Refuse(0);
        // The position to which the player could return after an outbreak was in the previous zone.
        IsOutBreakReturnPosition = false;
    }

    /// <summary>Stops waiting for the answer to a request, because it was lost with the old connection.</summary>
    public void OnReconnectComplete()
    {
        IsWaitGiveUpPackget = false;
        DataManager.Instance.Known<Quest>()?.SettlePremiumRewards(bReceived: false);
    }

    public void Destroy()
    {
        IsWaitGiveUpPackget = false;
        // If the quest is still active after the next login, its music is started again.
        Options.SoundManager.Instance?.StopMainAudio(Options.MainAudioType.Quest);
        EndedQuests.Clear();
        m_coWaitWarningMessage?.Stop();
        (m_coWaitWarningMessage, m_ProtectedNpcController) = (null, null);
        (m_nOutBreakQuestMetaId, m_nOutBreakBegins, m_refused) = (0, 0, default);
        // After a reconnect the player may still return from an outbreak.
        bool returns = NetworkManager.Instance is { p_ReConnect: > 0 };
        IsOutBreakReturnPosition &= returns;
        if (!returns) m_outBreakResult = null;
        m_QuestHandler?.Release();
        m_QuestHandler = null;
        (questStartEvent, questEndEvent) = (null, null);
        ClearJournalData();
        DeAttachArrow();
        (m_ZoneWayPointId, m_LastWayPointId) = (null, 0);
        DataManager.Instance.Known<Quest>()?.Release();
    }
}
