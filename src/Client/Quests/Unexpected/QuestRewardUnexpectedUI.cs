/*
 * Queues the results passed to Set and presents them one at a time. Confirming or going back
 * requests the reward of the result on display through Take, and NextInfo then moves on to the
 * next one or closes the window when the queue is empty. If the window closes earlier, OnClose
 * requests what is left. The code relies on m_shown being reset to its default as soon as a result
 * is dealt with, because that value means both "nothing on display" and "nothing to request".
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Shows the results of quests that were offered unexpectedly, one after the other: their rewards and the bonus for a success.</summary>
public sealed class QuestRewardUnexpectedUI : UIBase2D, IUIParam<QuestRewardUnexpectedUI.QuestRewardUnexpectedParam>
{
    const int BAG_IS_FULL = 21715;
    const float VOLUME = 0.6f;

    public Node m_objSuccess = null!, m_objFailed = null!, m_objSuccessGold = null!, m_objSuccessExp = null!, m_objSuccessEffect = null!;
    public Label m_lbTitle = null!, m_lbFailedMessage = null!, m_lbExp = null!, m_lbSuccessExp = null!, m_lbGold = null!, m_lbSuccessGold = null!;
    public RowPool<QuestRewardUnexpectedItem.Entry> m_gridReward = null!, m_gridSuccessReward = null!;

    /// <summary>
    /// Results that haven't been on display yet, in order of arrival. The one on display has
    /// already been taken out and is held in m_shown.
    /// </summary>
    readonly Queue<Quest.RewardInfo> m_qRwardInfo = [];

    /// <summary>The result on display; the default value for none.</summary>
    Quest.RewardInfo m_shown;

    public enum RewardFailType_e
    {
        None = 0,
        InventoryFull = 1,
    }

    /// <param name="addReward">The bonus for a success.</param>
    public readonly record struct QuestRewardUnexpectedParam(int QuestMetaId, bool IsSuccess, RewardGroup? reward, RewardGroup? addReward);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestRewardUnexpected;

    public void Set(QuestRewardUnexpectedParam param)
    {
        m_qRwardInfo.Enqueue(new() { MetaId = param.QuestMetaId, bSuccess = param.IsSuccess, RewardGroup = param.reward, AddRewardGroup = param.addReward });
        // A meta id of 0 means that nothing is on display. Otherwise the new result waits until
        // the current one is confirmed.
        if (m_shown.MetaId == 0) NextInfo();
    }

    /// <summary>Says why a reward couldn't be taken.</summary>
    public void SetFailed(RewardFailType_e type) =>
        m_lbFailedMessage.Text = type == RewardFailType_e.InventoryFull ? LocalizeText.Translation(BAG_IS_FULL) : "";

    public override eBACK_TYPE Back()
    {
        OnClickConfirm();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_shown = default;
    }

    /// <summary>Requests all rewards that the player hasn't confirmed, for example if another window closes this one.</summary>
    protected override void OnClose()
    {
        // The result on display is no longer in the queue, so it has to be requested separately.
        // If there is none, the default value has bSuccess false and Take sends nothing.
        Take(m_shown);
        while (m_qRwardInfo.TryDequeue(out Quest.RewardInfo next)) Take(next);
        m_shown = default;
        base.OnClose();
    }

    [Bound]
    void OnClickConfirm()
    {
        // This must come before NextInfo, which overwrites m_shown.
        Take(m_shown);
        PlaySound("ui_achievement");
        NextInfo();
    }

    static void Take(Quest.RewardInfo ended)
    {
        // Only a success has a reward to request; a failed quest is confirmed without a message to
        // the server.
        if (ended.bSuccess) NetworkManager.Instance?.cq_quest_reward(ended.MetaId);
    }

    void NextInfo()
    {
        // The reset comes first so that, if the queue is empty and the window closes, OnClose
        // doesn't request the same reward a second time.
        m_shown = default;
        quest_data? row = null;
        // Results whose quest has no row are dropped here, and the loop goes on to the next. With
        // such a result followed by a known one, the known one is shown at once.
        while (row is null && m_qRwardInfo.TryDequeue(out Quest.RewardInfo next))
            if ((row = MetaTable.Instance.Get<quest_data>(next.MetaId)) is not null) m_shown = next;
        if (row is null)
        {
            SelfClose();
            return;
        }
        UIManager.Instance?.ResetReadTime(Node);
        m_lbTitle.Text = row.Meta_name ?? "";
        // Clears the message that may be left from the previous result.
        SetFailed(RewardFailType_e.None);
        (m_objSuccess.Active, m_objFailed.Active) = (m_shown.bSuccess, !m_shown.bSuccess);
        m_objSuccessEffect.Active = m_shown.bSuccess;
        WidgetTween.Replay(m_objSuccessEffect);
        SetReward(m_shown.RewardGroup, m_shown.AddRewardGroup, m_shown.bSuccess);
        PlaySound(row.Type == QuestType_e.Main ? "ui_quest_clear" : "ui_platemade");
    }

    /// <summary>
    /// A missing group counts as 0 gold, 0 experience and no items. The bonus nodes are hidden in
    /// that case too, because comparing null with 0 gives false.
    /// </summary>
    void SetReward(RewardGroup? reward, RewardGroup? bonus, bool success)
    {
        (m_lbGold.Text, m_lbExp.Text) = (UiFormat.Number(reward?.Gold ?? 0), UiFormat.Number(reward?.Exp ?? 0));
        (m_lbSuccessGold.Text, m_lbSuccessExp.Text) = (UiFormat.Number(bonus?.Gold ?? 0), UiFormat.Number(bonus?.Exp ?? 0));
        (m_objSuccessGold.Active, m_objSuccessExp.Active) = (bonus?.Gold > 0, bonus?.Exp > 0);
        // The bonus of a failed quest stays visible, but in the colour for disabled text.
        m_lbSuccessGold.Color = m_lbSuccessExp.Color = success ? Color.White : ConfigData.UIColor.DISABLE_COLOR;
        m_gridReward.Fill((reward?.Items ?? []).Select(item => new QuestRewardUnexpectedItem.Entry(item, success)));
        m_gridSuccessReward.Fill((bonus?.Items ?? []).Select(item => new QuestRewardUnexpectedItem.Entry(item, success)));
    }

    static void PlaySound(string name) => SoundManager.Instance?.PlayShot("bundle/sound/ui/" + name, VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
}
