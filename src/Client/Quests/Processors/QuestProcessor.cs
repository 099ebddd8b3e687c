using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using questextension_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents the quests of one kind. Beginnings and rewards are shown one after the other, in the order in which they came; each ends in
/// every case, so that no later one waits for ever.
/// </summary>
public class QuestProcessor : Component
{
    const int WARPS_TO = 51566, COME_BACK = 21841;

    /// <summary>How long a quest waits for who has left its place.</summary>
    static readonly TimeSpan s_leave = TimeSpan.FromSeconds(10);

    const int THANKS_WAIT = 71155;
    const string FILM = ".mp4";
    const float HINT_AFTER = 4, HINT_AGAIN = 40, LOOK = 0.3f, WARP_NOTICE = 2, TALK_OPENS = 2;

    /// <summary>These have the player's whole attention.</summary>
    static readonly eUI_TYPE[] s_Busy =
    [
        eUI_TYPE.Loading, eUI_TYPE.FadeScreen, eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog, eUI_TYPE.QuestReward, eUI_TYPE.QuestEpisodeOpen,
        eUI_TYPE.TutorialGuide, eUI_TYPE.InGameGesture,
    ];

    readonly Queue<QuestEvent> m_queWaitingEvent = [];
    readonly Wait m_look = Wait.Seconds(LOOK);
    Routine? m_coRun;
    QuestEvent m_now;

    /// <summary>Something is being shown.</summary>
    public bool IsRunProcessor => m_coRun is { Done: false };

    /// <summary>What is being shown now was asked for.</summary>
    protected bool IsRequested => m_now.State == eEVENT.RequestReward;

    /// <summary>Somebody says thanks for it, who waits until the player listens.</summary>
    protected virtual bool IsThanked => true;

    protected static Quest QuestData => DataManager.Instance.Access<Quest>();

    protected static QuestHandler Quests => QuestManager.Instance.GetQuestHandler;

    public void ExcutEvent(QuestEvent happened)
    {
        switch (happened.State)
        {
            case eEVENT.New or eEVENT.Rewardable or eEVENT.RequestReward:
                if (IsKnown(happened)) break;
                OnComing(happened);
                m_queWaitingEvent.Enqueue(happened);
                if (!IsRunProcessor) m_coRun = StartRoutine(coRun());
                break;
            case eEVENT.Result: OnResult(happened); break;
            default: OnChanged(happened); break;
        }
    }

    /// <summary>The player has left the place. What still waits is told again by the server.</summary>
    public void ResetRunProcessor()
    {
        m_queWaitingEvent.Clear();
        m_coRun?.Stop();
        StopRoutines();
        (m_coRun, m_now) = (null, default);
    }

    /// <summary>At once, before its turn comes.</summary>
    protected virtual void OnComing(QuestEvent happened)
    {
    }

    protected virtual void OnResult(QuestEvent happened) => MessageSender.Instance.GameUpdateMinimapIcon();

    protected virtual void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Leave) OnLeave(happened.Row);
        else if (happened.State == eEVENT.RewardComplete) QuestFunc.ProcRewardEffect(happened.Row);
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>The quest has begun.</summary>
    protected virtual IEnumerator coUpdateNew(QuestEvent happened) => coTalk(happened.Row.Begin_dialog_group, 0, bEndPacket: true);

    /// <summary>Its reward waits.</summary>
    protected virtual IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        yield return coTalk(row.End_dialog_group, 0, bEndPacket: true);
        OpenReward(reward);
    }

    /// <summary>Somebody speaks; the camera of an earlier talk has to be back first, or nobody would hear it.</summary>
    protected IEnumerator coTalk(int nGroup, int nVoiceNpcMetaId, bool bEndPacket)
    {
        if (QuestData.GetDialogInfo(nGroup) is not { Count: > 0 } lines || DialogManager.Instance is not { } talks) yield break;
        while (CameraHandler.Instance is { IsNpcTalkState: true }) yield return m_look;
        bool over = false;
        talks.SetDialog(lines, nVoiceNpcMetaId, () => over = true, 0, 0, bCameraMove: true, bEndPacket);
        // A window that doesn't open, or is gone, calls nobody back.
        for (float silent = 0; !over && silent < TALK_OPENS; silent = UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) == true ? 0 : silent + LOOK)
            yield return m_look;
    }

    /// <summary>Tells where the quest leads; the server takes the player there when it hears that the talk is over.</summary>
    protected static IEnumerator coWarp(quest_data row, int nDialogGroup)
    {
        int zone = MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id)?.Warp_zone_meta_id ?? 0;
        // Into a tale one doesn't travel.
        if (zone != DataManager.Instance.Access<Data.World>().ZoneMetaID && MetaTable.Instance.Get<zone_data>(zone) is not { Prologue: true })
        {
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestWarp,
                Notice1 = LocalizeText.Translation(WARPS_TO, MetaTable.Instance.Get<zone_data>(zone)?.ZoneName ?? ""),
            });
            yield return Wait.Seconds(WARP_NOTICE);
        }
        NetworkManager.Instance?.cn_event_npc_dialogue_stop(nDialogGroup, 0);
    }

    protected static IEnumerator coCutScene(string? path)
    {
        if (string.IsNullOrEmpty(path) || TimelineCutSceneManager.Instance is not { } scenes) yield break;
        if (path.EndsWith(FILM, StringComparison.Ordinal))
            UIManager.Instance?.Open<MovieUI, MovieUI.MovieParam>(eUI_TYPE.Movie, new(path, null, Announced: true));
        else scenes.LoadCutScene(path);
        while (scenes.IsPlay() || UIManager.Instance?.IsOpenUI(eUI_TYPE.Movie) == true) yield return null;
    }

    /// <summary>Shows the reward, which is taken when its window closes; without such a window it is taken at once.</summary>
    protected virtual void OpenReward(Quest.RewardInfo reward)
    {
        if (UIManager.Instance?.HasWindow(eUI_TYPE.QuestReward) == true)
            QuestRewardUI.Tell(new(reward.MetaId, reward.RewardGroup, reward.bSuccess));
        else if (reward.bSuccess) NetworkManager.Instance?.cq_quest_reward(reward.MetaId);
    }

    protected static void Notice(int text, params object[] values) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(text, values) });

    /// <summary>Said over the game, which goes on.</summary>
    internal static void Say(int nGroup)
    {
        if (QuestData.GetDialogInfo(nGroup) is { Count: > 0 } lines) MessageSender.Instance.GameQuestDialog(lines, true, null);
    }

    static void OnLeave(quest_data row)
    {
        if (QuestData.GetQuestInfo(row.Meta_id) is { } quest)
        {
            Notice(COME_BACK, row.Meta_name ?? "");
            quest.CancelTimer = TimeManager.ServerTicks + s_leave.Ticks;
        }
        MessageSender.Instance.QuestFailGameBoardShow(row.Meta_id, bFailWait: true);
    }

    /// <summary>After a broken line the server says everything again, also what the player is hearing, or what lies before him.</summary>
    bool IsKnown(QuestEvent happened) => m_queWaitingEvent.Append(m_now).Any(other => other.State == happened.State && other.Row == happened.Row)
        || (happened.State != eEVENT.New && QuestManager.Instance.EndedQuests
            .Any(shown => shown.chapterInfoData is null && shown.MetaId == happened.Row.Meta_id));

    /// <summary>Says that the thanks for a quest wait until nobody fights any more.</summary>
    internal static void AskToEndFight(quest_data? row) =>
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THANKS_WAIT, row?.Meta_name ?? ""));

    /// <param name="nBegins">The quest that is to be told; nobody guards anything for it yet.</param>
    internal static bool IsBusy(int nBegins = 0) => UIManager.Instance is { } ui && (ui.IsOpenMenu() || ui.IsOpenPopup() || s_Busy.Any(ui.IsOpenUI))
        || Input.Writing
        // Nobody listens while being bitten, or lying there.
        || (UnitManager.Instance?.PC is { } pc && (pc.IsBattle || pc.p_UnitState.IsDead())) || QuestManager.IsDefending(nBegins)
        || ContentsOpenManager.Instance.IsContentsOpenActionPlaying() || CameraHandler.Instance is { IsNpcTalkState: true }
        || TimelineCutSceneManager.Instance?.IsPlay() == true;

    /// <summary>Nobody tells of an errand that was taken and left again in the journal.</summary>
    internal static bool IsGivenUp(quest_data row) =>
        row.Type is QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Maribel
        && QuestData.GetQuestInfo(row.Meta_id) is null && !QuestData.IsReward(row.Meta_id) && !QuestManager.IsComplete(row.Meta_id);

    IEnumerator coRun()
    {
        while (m_queWaitingEvent.TryDequeue(out QuestEvent next))
        {
            m_now = next;
            yield return null;
            for (float fights = 0; IsBusy(next.State == eEVENT.New ? next.Row.Meta_id : 0);)
            {
                yield return m_look;
                // Whoever fights on doesn't know that he keeps somebody waiting.
                if (IsThanked && next.State != eEVENT.New && QuestData.IsReward(next.Row.Meta_id) && UnitManager.Instance?.PC is { IsBattle: true }
                    && (fights += LOOK) > HINT_AFTER && (fights - HINT_AFTER) % HINT_AGAIN <= LOOK)
                    AskToEndFight(next.Row);
            }
            if (next.State == eEVENT.New)
            {
                if (!IsGivenUp(next.Row)) yield return coUpdateNew(next);
            }
            // Parked twice, it may have been taken meanwhile. Elsewhere than under the open sky it waits for the next arrival.
            else if (QuestData.TryReward(next.Row.Meta_id, out Quest.RewardInfo reward) && QuestHandler.IsQuestProgressableZone())
                yield return coUpdateReward(reward, next.Row);
            m_now = default;
        }
    }
}
