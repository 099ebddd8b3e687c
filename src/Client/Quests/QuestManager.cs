using Ardo.Data;
using Ardo.Net;

namespace Ardo.Quests;

/// <summary>
/// Answers whoever asks about the player's quests: what goes on, where it leads, and what would be lost. <see cref="Quest"/>
/// keeps them, <see cref="QuestHandler"/> changes them, processors and windows show them.
/// </summary>
public sealed partial class QuestManager : Singleton<QuestManager>, IReconnected, IZoneEntry
{
    QuestHandler? m_QuestHandler;

    public QuestHandler GetQuestHandler => m_QuestHandler ??= new();

    /// <summary>The server still has to answer that a quest is tried again or given up.</summary>
    public bool IsWaitGiveUpPackget { get; private set; }

    /// <summary>How quests ended that the player hasn't seen yet.</summary>
    public Queue<QuestRewardUI.QuestRewardParam> EndedQuests { get; } = [];

    public void SetGiveUpPackget(bool bWait) => IsWaitGiveUpPackget = bWait;

    /// <summary>What was being told here is told again there, if it still has to be.</summary>
    void IZoneEntry.OnZoneEnter()
    {
        ProcessGiveup();
        LeaveOutBreak();
        m_QuestHandler?.ResetRunProcessor();
    }

    /// <summary>Whoever has grown inside of a dungeon hears of it now.</summary>
    void IZoneEntry.OnZoneLoaded()
    {
        m_QuestHandler?.CheckLevelUp();
        ShowOutBreakResult();
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (world.BeforeZoneMetaId == world.ZoneMetaID) return;
        Refuse(0);
        // The way back was one within the other zone.
        IsOutBreakReturnPosition = false;
    }

    /// <summary>An answer that was under way is lost with the old connection.</summary>
    public void OnReconnectComplete()
    {
        IsWaitGiveUpPackget = false;
        DataManager.Instance.Known<Quest>()?.SettlePremiumRewards(bReceived: false);
    }

    public void Destroy()
    {
        IsWaitGiveUpPackget = false;
        // What still goes on where the player comes begins anew there.
        Options.SoundManager.Instance?.StopMainAudio(Options.MainAudioType.Quest);
        EndedQuests.Clear();
        m_coWaitWarningMessage?.Stop();
        (m_coWaitWarningMessage, m_ProtectedNpcController) = (null, null);
        (m_nOutBreakQuestMetaId, m_nOutBreakBegins, m_refused) = (0, 0, default);
        // Whoever has only lost the line has still come from elsewhere.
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
