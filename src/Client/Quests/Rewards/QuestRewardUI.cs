using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using npclike_meta;
using questInfo_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Shows the results of quests one after the other. The reward is requested when the player confirms the result or closes the window.</summary>
public sealed class QuestRewardUI : UIBase2D, IUIParam<QuestRewardUI.QuestRewardParam>
{
    const int TRUSTS = 23379;
    const float VOLUME = 0.6f;

    /// <summary>Seconds after which the player counts as having seen a result.</summary>
    const double GLANCE = 1.5;

    public QuestRewardBaseView m_successItem = null!, m_failureItem = null!;

    /// <summary>Whether a result is on display that hasn't been confirmed yet.</summary>
    bool m_bQuestInfo;

    double m_shownSince;

    /// <param name="MetaId">Meta id of the quest or the chapter.</param>
    /// <param name="chapterInfoData">Set if a chapter of the main story was completed; null for a quest.</param>
    public sealed record QuestRewardParam(int MetaId, RewardGroup? Reward, bool IsSuccess, questInfo_data? chapterInfoData = null);

    /// <summary>Results that are still to be shown. They are stored outside of the window, because they would be lost when it is destroyed.</summary>
    static Queue<QuestRewardParam> Waiting => QuestManager.Instance.EndedQuests;

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestReward;

    /// <summary>Shows a result as soon as no other popup and no dialogue is open.</summary>
    public static void ShowWhenFree(QuestRewardParam param)
    {
        if (UIManager.Instance is not { } ui) return;
        if (ui.IsOpenUI(eUI_TYPE.QuestReward) || !(ui.IsOpenPopup() || ui.IsOpenUI(eUI_TYPE.Dialog)))
            ui.Open<QuestRewardUI, QuestRewardParam>(eUI_TYPE.QuestReward, param);
        else
        {
            Waiting.Enqueue(param);
            OpenWhenFree();
        }
    }

    public override void Initialize()
    {
        m_successItem.onRewardGet = m_failureItem.onRewardGet = OnRewardGet;
        m_successItem.Node.Active = m_failureItem.Node.Active = false;
    }

    public void Set(QuestRewardParam param)
    {
        if (param.chapterInfoData is not null || MetaTable.Instance.Get<quest_data>(param.MetaId) is not null) Waiting.Enqueue(param);
        NextInfo();
    }

    public override void Set() => NextInfo();

    public override eBACK_TYPE Back()
    {
        OnRewardGet();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Confirms the result on display. If more results are waiting, the window opens again.</summary>
    protected override void OnClose()
    {
        Confirm();
        if (Waiting.Count > 0) OpenWhenFree();
        base.OnClose();
    }

    protected override void OnHide(bool bHide)
    {
        if (!bHide || !m_bQuestInfo) return;
        // If another window covers the result at once, the player hasn't seen it, so it is shown again later.
        m_bQuestInfo = Clock.RealTime - m_shownSince > GLANCE;
        SelfClose();
    }

    /// <summary>Shows the waiting results as soon as the player is free.</summary>
    static void OpenWhenFree() => WaitManager.Instance.OnRunWaitAction(nameof(QuestRewardUI), [static () => PlayerAttention.IsFree], static () =>
    {
        if (Waiting.Count > 0) UIManager.Instance?.Open<QuestRewardUI, UIEmptyParam>(eUI_TYPE.QuestReward, default);
    }, bReplace: true);

    static void PlaySound(string name) => SoundManager.Instance?.PlayShot("bundle/sound/ui/" + name, VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);

    void NextInfo()
    {
        if (m_bQuestInfo) return;
        if (!Waiting.TryPeek(out QuestRewardParam? next))
        {
            SelfClose();
            return;
        }
        m_bQuestInfo = true;
        m_shownSince = Clock.RealTime;
        UIManager.Instance?.ResetReadTime(Node);
        (m_successItem.Node.Active, m_failureItem.Node.Active) = (next.IsSuccess, !next.IsSuccess);
        (next.IsSuccess ? m_successItem : m_failureItem).Set(next);
        PlaySound(next.chapterInfoData is not null || MetaTable.Instance.Get<quest_data>(next.MetaId)?.Type == QuestType_e.Main
            ? "ui_quest_clear" : "ui_platemade");
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Reward)) OnRewardGet();
    }

    void OnRewardGet()
    {
        Confirm();
        NextInfo();
    }

    /// <summary>Confirms the result on display and requests the quest's reward. Rewards of chapters have been received already.</summary>
    void Confirm()
    {
        if (!m_bQuestInfo || !Waiting.TryDequeue(out QuestRewardParam? seen)) return;
        m_bQuestInfo = false;
        quest_data? row = seen.chapterInfoData is null ? MetaTable.Instance.Get<quest_data>(seen.MetaId) : null;
        if (row is not null)
        {
            if (seen.IsSuccess) NetworkManager.Instance?.cq_quest_reward(row.Meta_id);
            else if (row.Fail_alert) NetworkManager.Instance?.cn_quest_alert(row.Meta_id);
            if (seen.IsSuccess && MetaTable.Instance.Get<npclike_data>(row.Npclike_meta_id) is { } friend)
                InGameNoticeUI.ShowNotice(new()
                {
                    NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game,
                    Notice1 = LocalizeText.Translation(TRUSTS, friend.Npc_name ?? ""),
                });
        }
        PlaySound("ui_achievement");
    }
}
