using Ardo.Auto;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using questextension_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents the events of one quest type. Starts and rewards are shown one after the other, in the order in which they arrived. Each presentation has to end in
/// every case, because all later presentations wait for it.
/// </summary>
public class QuestProcessor : Component
{
    const int WARPS_TO = 51566, COME_BACK = 21841;

    /// <summary>How long a quest goes on after the player has left its area.</summary>
    static readonly TimeSpan s_leave = TimeSpan.FromSeconds(10);

    const int THANKS_WAIT = 71155;
    const string FILM = ".mp4", ACCEPT = "bundle/sound/ui/ui_ai_mode_new_challenger";

    /// <summary>Distance in metres beyond which the player counts as having left the NPC.</summary>
    const float EAR_SHOT = 5;

    const float HINT_AFTER = 4, HINT_AGAIN = 40, LOOK = 0.3f, WARP_NOTICE = 2, TALK_OPENS = 2, ACCEPT_VOLUME = 0.6f;

    readonly Queue<QuestEvent> m_queWaitingEvent = [];
    readonly Wait m_look = Wait.Seconds(LOOK);
    Routine? m_coRun;
    QuestEvent m_now;

    /// <summary>Whether an event is being presented.</summary>
    public bool IsRunProcessor => m_coRun is { Done: false };

    /// <summary>Whether the player has asked for the reward that is being presented.</summary>
    protected bool IsRequested => m_now.State == eEVENT.RequestReward;

    /// <summary>Whether the reward comes with a dialogue. If so, a player who keeps fighting is reminded that a reward is waiting.</summary>
    protected virtual bool IsThanked => true;

    /// <summary>Whether the dialogues are subtitles, which the player can read while fighting.</summary>
    protected virtual bool IsSubtitled => false;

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

    /// <summary>Stops all presentations when the player changes zones. The server sends the unfinished events again.</summary>
    public void ResetRunProcessor()
    {
        m_queWaitingEvent.Clear();
        m_coRun?.Stop();
        StopRoutines();
        (m_coRun, m_now) = (null, default);
    }

    /// <summary>Called as soon as an event arrives, even if other events have to be presented first.</summary>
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

    /// <summary>Presents the start of a quest.</summary>
    protected virtual IEnumerator coUpdateNew(QuestEvent happened) => coTalk(happened.Row.Begin_dialog_group, 0, bEndPacket: true);

    /// <summary>Presents a completed quest whose reward can be taken.</summary>
    protected virtual IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        yield return coTalk(row.End_dialog_group, 0, bEndPacket: true);
        OpenReward(reward);
    }

    /// <summary>Plays a dialogue and waits for its end. First waits until the camera has returned from an earlier dialogue.</summary>
    protected IEnumerator coTalk(int nGroup, int nVoiceNpcMetaId, bool bEndPacket)
    {
        if (QuestData.GetDialogInfo(nGroup) is not { Count: > 0 } lines || DialogManager.Instance is not { } talks) yield break;
        while (CameraHandler.Instance is { IsNpcTalkState: true }) yield return m_look;
        bool over = false;
        talks.SetDialog(lines, nVoiceNpcMetaId, () => over = true, 0, 0, bCameraMove: true, bEndPacket);
        // If the dialogue window doesn't open, or has been destroyed, its callback never comes.
        for (float silent = 0; !over && silent < TALK_OPENS; silent = UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) == true ? 0 : silent + LOOK)
            yield return m_look;
    }

    /// <summary>Announces the destination, and tells the server that the dialogue is over. The server then teleports the player.</summary>
    protected static IEnumerator coWarp(quest_data row, int nDialogGroup)
    {
        int zone = MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id)?.Warp_zone_meta_id ?? 0;
        if (zone != DataManager.Instance.Access<Data.World>().ZoneMetaID)
        {
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestWarp, ImmediateUpdate = true,
                Notice1 = LocalizeText.Translation(WARPS_TO, MetaTable.Instance.Get<zone_data>(zone)?.ZoneName ?? ""),
            });
            yield return Wait.Seconds(WARP_NOTICE);
        }
        NetworkManager.Instance?.cn_event_npc_dialogue_stop(nDialogGroup, 0);
    }

    protected static IEnumerator coCutScene(string? path)
    {
        PlayCutScene(path);
        while (PlayerAttention.IsFilmRunning) yield return null;
    }

    /// <summary>Plays a film, an engine scene on top of the world, or a cut-scene that is made of the game's own models.</summary>
    internal static void PlayCutScene(string? path)
    {
        if (string.IsNullOrEmpty(path)) return;
        if (path.EndsWith(FILM, StringComparison.Ordinal)) MediaPlayerManager.Show(path);
        else if (SceneManager.HasScene(path))
            SceneManager.Instance?.PlayCutSceneAddtive(path, null, static _ => NetworkManager.Instance?.cn_event_cut_scene_stop());
        else TimelineCutSceneManager.Instance?.LoadCutScene(path);
    }

    /// <summary>Opens the reward window, which requests the reward when it closes. If the client has no such window, requests the reward at once.</summary>
    protected virtual void OpenReward(Quest.RewardInfo reward)
    {
        if (UIManager.Instance?.HasWindow(eUI_TYPE.QuestReward) == true)
            QuestRewardUI.ShowWhenFree(new(reward.MetaId, reward.RewardGroup, reward.bSuccess));
        else if (reward.bSuccess) NetworkManager.Instance?.cq_quest_reward(reward.MetaId);
    }

    /// <summary>Opens an NPC's normal conversation after a quest's dialogue and rewards, if the player is still beside him and isn't busy.</summary>
    protected static IEnumerator coTalkOn(int unitMetaId)
    {
        yield return coUntilShown();
        if (PersonBeside(unitMetaId) is { } person) AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(person));
    }

    /// <summary>Waits until the player has seen the rewards, and the camera has returned from the dialogue.</summary>
    protected static IEnumerator coUntilShown()
    {
        // The presentation that starts this routine still counts as a pending dialogue in this frame.
        do yield return null;
        while (CameraHandler.Instance is { IsNpcTalkState: true } || !WaitManager.WaitTypeCheck(eUI_TYPE.QuestReward, eUI_TYPE.MailRewardDirect));
    }

    /// <summary>Returns the NPC if the player is still beside him and isn't busy; null otherwise.</summary>
    protected static UnitController? PersonBeside(int unitMetaId) => !AutoPlayManager.Instance.IsAutoQuest() && !IsBusy() && !Quests.HasPendingDialog()
        && UnitManager.Instance is { PC: { } pc } units && units.GetUnitByUnitMetaID(unitMetaId) is { } person
        && WalkPath.Distance(pc.p_Transform.Position, person.p_Transform.Position) <= EAR_SHOT ? person : null;

    /// <summary>Plays the sound for a quest that the player has accepted.</summary>
    protected static void PlayAcceptSound() => SoundManager.Instance?.PlayUISound(ACCEPT, ACCEPT_VOLUME);

    protected static void Notice(int text, params object[] values) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(text, values) });

    /// <summary>Shows a dialogue as subtitles while the game goes on.</summary>
    internal static void Say(int nGroup)
    {
        if (QuestData.GetDialogInfo(nGroup) is { Count: > 0 } lines) MessageSender.Instance.GameQuestDialog(lines, true, null);
    }

    /// <summary>Tells the player that he has left the quest's area, and starts the countdown until the quest is cancelled.</summary>
    internal static void OnLeave(quest_data row)
    {
        if (QuestData.GetQuestInfo(row.Meta_id) is { } quest)
        {
            Notice(COME_BACK, row.Meta_name ?? "");
            quest.CancelTimer = TimeManager.ServerTicks + s_leave.Ticks;
        }
        MessageSender.Instance.QuestFailGameBoardShow(row.Meta_id, bFailWait: true);
    }

    /// <summary>Whether this event is already queued or on display. After a reconnect the server sends all unfinished events again.</summary>
    bool IsKnown(QuestEvent happened) => m_queWaitingEvent.Append(m_now).Any(other => other.State == happened.State && other.Row == happened.Row)
        || (happened.State != eEVENT.New && QuestManager.Instance.EndedQuests
            .Any(shown => shown.chapterInfoData is null && shown.MetaId == happened.Row.Meta_id));

    /// <summary>Tells the player that a quest's reward waits until the fight is over.</summary>
    internal static void AskToEndFight(quest_data? row) =>
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THANKS_WAIT, row?.Meta_name ?? ""));

    /// <param name="nBegins">The quest that is about to start; its own protection objective doesn't count as busy.</param>
    internal static bool IsBusy(int nBegins = 0) => !PlayerAttention.IsFree || Input.Writing
        // In a fight, or while dead, the player couldn't follow a dialogue.
        || (UnitManager.Instance?.PC is { } pc && (pc.IsBattle || pc.p_UnitState.IsDead())) || DataManager.Instance.Access<FieldPvp>().IsPvpPC
        || QuestManager.IsDefending(nBegins)
        || GuideManager.Instance.IsGuide || ContentsOpenManager.Instance.IsContentsOpenActionPlaying();

    /// <summary>Whether the player has already given up the quest, so that its start needn't be presented any more.</summary>
    static bool IsGivenUp(quest_data row) =>
        row.Type.IsErrand && QuestData.GetQuestInfo(row.Meta_id) is null && !QuestData.IsReward(row.Meta_id) && !QuestManager.IsComplete(row.Meta_id);

    /// <summary>Waits until the player can follow the current event, and reminds him of a waiting reward if he keeps fighting.</summary>
    protected IEnumerator coUntilFree()
    {
        QuestEvent next = m_now;
        for (float fights = 0; IsBusy(next.State == eEVENT.New ? next.Row.Meta_id : 0);)
        {
            yield return m_look;
            // The weapon stays drawn for some seconds after the last foe's death. By then there is nobody to get away from.
            if (IsThanked && next.State != eEVENT.New && QuestData.IsReward(next.Row.Meta_id) && GuideManager.IsAttacked
                && (fights += LOOK) > HINT_AFTER && (fights - HINT_AFTER) % HINT_AGAIN <= LOOK)
                AskToEndFight(next.Row);
        }
    }

    IEnumerator coRun()
    {
        while (m_queWaitingEvent.TryDequeue(out QuestEvent next))
        {
            m_now = next;
            yield return null;
            if (!IsSubtitled) yield return coUntilFree();
            // Menus, dialogues and films hide subtitles; popups don't.
            while (IsSubtitled && (!PlayerAttention.SeesZone || PlayerAttention.IsTalking || UIManager.Instance?.IsOpenMenu() == true
                || ContentsOpenManager.Instance.IsContentsOpenActionPlaying())) yield return m_look;
            if (next.State == eEVENT.New)
            {
                if (!IsGivenUp(next.Row)) yield return coUpdateNew(next);
            }
            // The reward may have been taken while the event was queued. In a dungeon no reward is presented; the server sends the event again when the player
            // leaves.
            else if (QuestData.TryReward(next.Row.Meta_id, out Quest.RewardInfo reward) && QuestHandler.IsQuestProgressableZone())
                yield return coUpdateReward(reward, next.Row);
            m_now = default;
        }
    }
}
