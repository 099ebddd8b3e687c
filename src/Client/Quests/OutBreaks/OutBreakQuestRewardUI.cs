using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_event;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The result of an outbreak: success or failure, rewards and ranking. Closes by itself.</summary>
public sealed class OutBreakQuestRewardUI : UIBase2D, IUIParam<sn_outbreak_result>
{
    const float STAYS = 5;
    const int DONE = 77201, MISSED = 77202;
    const string CROSS = "sign_close";

    static readonly Color s_ash = new(0xCD / 255f, 0xBA / 255f, 0x8E / 255f);

    public Label m_labelTitle = null!, m_lbEnd = null!;
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;
    public OutBreakRanking m_pRanking = null!;
    public Sprite m_sprIcon = null!;
    public Node m_objNoReward = null!;

    bool m_bSuccess;
    int m_nTalk;

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestOutBreakReward;

    public void Set(sn_outbreak_result result)
    {
        m_bSuccess = result.Is_complete;
        quest_data? row = MetaTable.Instance.Get<quest_data>(result.Quest_meta_id);
        (m_labelTitle.Text, m_lbEnd.Text) = (row?.Meta_name ?? "", LocalizeText.Translation(m_bSuccess ? DONE : MISSED));
        if (!m_bSuccess) (m_sprIcon.SpriteName, m_sprIcon.Color, m_lbEnd.Color) = (CROSS, s_ash, s_ash);
        RewardItem.IRewardData[] rewards = [.. new MailRewardDirectUI.MailRewardDirectParam(MailRewardDirectUI.eType.Quest,
            ListGroup: result.Reward_group is { } group ? [group] : []).Rewards()];
        m_gridReward.Fill(rewards);
        // Whoever helps again on the same day gets no second reward.
        m_objNoReward.Active = m_bSuccess && rewards.Length == 0 && result.Mine is { Contribute: > 0 };
        m_pRanking.SetData(result.Total_contribute, result.Rankings, result.Mine);
        if (m_bSuccess) DialogueSound("ui_platemade");
        // The id of the dialogue for a failure follows that of the dialogue for a success.
        m_nTalk = (row?.End_dialog_group ?? 0) + (m_bSuccess ? 0 : 1);
        After(STAYS, OnClickClose);
    }

    public override eBACK_TYPE Back()
    {
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Starts the closing dialogue as soon as the player is free, since this window and the offer to return would cover it.</summary>
    protected override void OnClose()
    {
        int talk = m_nTalk;
        WaitManager.Instance.OnRunWaitAction(nameof(OutBreakQuestRewardUI), [static () => PlayerAttention.IsFree],
            () => QuestProcessor.Say(talk), bReplace: true);
        base.OnClose();
    }

    static void DialogueSound(string name) => Dialogue.DialogUI.PlaySound(name);

    [Bound]
    void OnClickClose()
    {
        if (m_bSuccess) DialogueSound("ui_achievement");
        QuestManager.Instance.SeeOutBreakResult();
        SelfClose();
        // While another part of the outbreak goes on, the player isn't asked to return yet.
        if (!QuestManager.Instance.IsOutBreakReturnPosition || QuestManager.IsOutBreakQuset) return;
        QuestManager.Instance.IsOutBreakReturnPosition = false;
        UIManager.Instance?.Open(eUI_TYPE.QuestOutBreakReturnPosition);
    }
}
