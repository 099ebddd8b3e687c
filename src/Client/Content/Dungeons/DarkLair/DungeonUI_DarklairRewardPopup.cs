/*
 * Drives the reward boxes of one DarkLairFloorData. Set starts coShuffle if more than one reward
 * remains and the contents haven't been revealed; otherwise it goes straight to ShowBoxes, which
 * redraws boxes, buttons and item counts from Info. Pick sends a box index to the server and
 * waits; the answer arrives as a message in OnSelect_Reward, which stores the reward in Info and
 * redraws. CanPick depends on m_bShuffles, m_bWaits and m_bUseMagicStick, so a path that ends a
 * wait must clear the last two before it calls ShowBoxes.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Content;

/// <summary>
/// Five reward boxes: the player may open one for free, and another with a magic stick. Their contents are shown first, then the boxes close and are shuffled.
/// </summary>
public sealed class DungeonUI_DarklairRewardPopup : UIBase2D, IUIParam<DungeonUI_DarklairRewardPopup.Param>
{
    const int SEEN = 86156, ONE_MORE = 86157, NONE = 21952;

    /// <summary>
    /// All three are in seconds: the contents stay visible for 2, and the closed boxes rest for 0.6
    /// before the shuffle animation starts.
    /// </summary>
    const float LOOK = 2, CLOSING = 0.6f, LONGEST_WAIT = 5;
    const int m_needMagnifierCnt = 1, m_needMagicstickCnt = 1;

    public RowPool<DarklairRewardBoxController.Box> m_grpRewardBox = null!;
    public Button m_btnClose = null!, m_btnShow = null!, m_btnAgain = null!;
    public TextureWidget m_texMagnifiers = null!, m_texMagicstics = null!;
    public Label m_lblMagnifiers = null!, m_lblMagicstics = null!;

    DarkLairFloorData m_FloorData = null!;
    /// <summary>
    /// The stick lowers the threshold in CanPick: with 2 rewards left, a free pick passes (2 - 1 =
    /// 1), but with 1 left only a pick with m_bUseMagicStick passes (1 - 0 = 1).
    /// </summary>
    bool m_bUseMagicStick, m_bShuffles, m_bWaits;
    int m_curSelectIndex = -1;
    Routine? m_coWait;

    darklair_reward_info Info => m_FloorData.rewardInfo!;

    /// <summary>Whether the player can open a box now: the first box for free, the second box with a magic stick.</summary>
    bool CanPick => !m_bShuffles && !m_bWaits && m_FloorData.GetRemainRewardCount - (m_bUseMagicStick ? 0 : 1) >= 1;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DarklairRewardPopup;

    public override void Initialize()
    {
        On<Message.DarkLairRewardSelect>(message => OnSelect_Reward(message.rewardMetaId));
        // ShowBoxes takes no data from the message but reads Info.Show_rewards, so that flag must
        // be set before the message is sent.
        On<Message.DarkLairShowReward>(ShowBoxes);
    }

    public void Set(Param param)
    {
        (m_FloorData, m_bUseMagicStick, m_bWaits, m_curSelectIndex) = (param.floorData, false, false, -1);
        foreach (Row<DarklairRewardBoxController.Box> box in m_grpRewardBox.Rows) ((DarklairRewardBoxController)box).Release();
        if (m_FloorData.GetRemainRewardCount > 1 && !Info.Show_rewards) StartRoutine(coShuffle());
        else ShowBoxes();
    }

    /// <summary>
    /// Refuses to go back while the close button is hidden during the shuffle, or disabled because
    /// a magic stick pick has begun.
    /// </summary>
    public override eBACK_TYPE Back() => m_btnClose.Active && m_btnClose.isEnabled ? base.Back() : eBACK_TYPE.FALSE;

    /// <summary>
    /// Asks the server to open a box. Without an answer the request is dropped after <see cref="LONGEST_WAIT"/> seconds, so that the window can be closed.
    /// </summary>
    internal void Pick(int index)
    {
        if (!CanPick || IsOpen(index)) return;
        (m_curSelectIndex, m_bWaits) = (index, true);
        NetworkManager.Instance?.cq_darklair_choice_reward(Info.Zone_meta_id, index);
        // The timeout also takes back the magic stick choice, because ShowBoxes keeps the close
        // button disabled as long as that flag is set.
        m_coWait = After(LONGEST_WAIT, () =>
        {
            (m_bWaits, m_bUseMagicStick) = (false, false);
            ShowBoxes();
        });
    }

    [Bound]
    void OnClick_Show()
    {
        // Prevents a second request while the first is on its way.
        m_btnShow.isEnabled = false;
        NetworkManager.Instance?.cq_darklair_show_reward(Info.Zone_meta_id);
    }

    [Bound]
    void OnClick_Again()
    {
        m_bUseMagicStick = true;
        ShowBoxes();
    }

    void OnSelect_Reward(int rewardMetaId)
    {
        // An answer that arrives after the timeout, or without a pick, is ignored.
        if (!m_bWaits) return;
        // Must stop before the next pick, or this pick's timeout could end the wait of that one.
        m_coWait?.Stop();
        // The flag decides which of the two rewards is stored, so it is read before it is cleared
        // below.
        if (m_bUseMagicStick) Info.Magicstick_reward_meta_id = rewardMetaId;
        else Info.Normal_reward_meta_id = rewardMetaId;
        (m_bWaits, m_bUseMagicStick) = (false, false);
        ShowBoxes();
        MessageSender.Instance.DarkLairUpdateReward();
    }

    IEnumerator coShuffle()
    {
        m_bShuffles = true;
        m_btnClose.Active = m_btnAgain.Active = m_btnShow.Active = false;
        // Shuffles a copy, because IsOpen and Fill rely on the order of Info.Reward_meta_ids.
        int[] shuffled = [.. Info.Reward_meta_ids ?? []];
        App.Random.Shuffle(shuffled);
        m_grpRewardBox.Fill(
            shuffled.Select((reward, index) => new DarklairRewardBoxController.Box(index, reward, DarklairRewardBoxController.eBox.Shown,
                m_FloorData.IsBossFloor)));
        yield return Wait.Seconds(LOOK);
        Fill(DarklairRewardBoxController.eBox.Closed);
        yield return Wait.Seconds(CLOSING);
        m_grpRewardBox.Node.Get<DarklairRewardBoxGroup>()!.PlayShuffle(() =>
        {
            // Picking stays blocked until the animation reports its end; ShowBoxes then brings
            // back the buttons hidden above.
            m_bShuffles = false;
            ShowBoxes();
        });
    }

    void Fill(DarklairRewardBoxController.eBox closed) => m_grpRewardBox.Fill((Info.Reward_meta_ids ?? []).Select((reward, index) =>
        new DarklairRewardBoxController.Box(index, reward, IsOpen(index) ? DarklairRewardBoxController.eBox.Open : closed, m_FloorData.IsBossFloor)));

    /// <summary>Returns whether a box has been opened. If several boxes have the same content, the box that the player clicked last counts.</summary>
    bool IsOpen(int index)
    {
        List<int> rewards = Info.Reward_meta_ids ?? [];
        return index == Place(Info.Normal_reward_meta_id) || index == Place(Info.Magicstick_reward_meta_id);

        // An id below 1 means nothing was opened and gives -1, which matches no box. With rewards
        // 7, 9, 7 and a click on index 2, reward 7 gives 2; without the click it would give 0, the
        // first match.
        int Place(int reward) => reward < 1 ? -1 : rewards.ElementAtOrDefault(m_curSelectIndex) == reward ? m_curSelectIndex : rewards.IndexOf(reward);
    }

    static string Lacks(int thing) => LocalizeText.Translation(NONE, MetaTable.Instance.Get<item_data>(thing)?.ItemName ?? "");

    void ShowBoxes()
    {
        Fill(Info.Show_rewards ? DarklairRewardBoxController.eBox.Shown : DarklairRewardBoxController.eBox.Closed);
        m_btnClose.Active = m_btnAgain.Active = m_btnShow.Active = true;
        m_btnClose.isEnabled = !m_bUseMagicStick;
        int glass = m_FloorData.dungeonStep.Reward_show_item_meta_id, pin = m_FloorData.dungeonStep.Magicstick_item_meta_id;
        (m_texMagnifiers.mainTexture, m_texMagicstics.mainTexture) = (ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(glass)),
            ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(pin)));
        (int glasses, int pins) = (ItemManager.GetItemTotalCount(glass), ItemManager.GetItemTotalCount(pin));
        (m_lblMagnifiers.Text, m_lblMagicstics.Text) = (UiFormat.Ratio(glasses, m_needMagnifierCnt), UiFormat.Ratio(pins, m_needMagicstickCnt));
        // A reveal that has already happened is named before a missing item; an empty text means
        // there is no obstacle.
        m_btnShow.DisabledReason = Info.Show_rewards ? LocalizeText.Translation(SEEN) : glasses < m_needMagnifierCnt ? Lacks(glass) : "";
        // Exactly one remaining reward means that the free box is gone and the paid one is still
        // there.
        m_btnAgain.DisabledReason = m_bUseMagicStick || m_FloorData.GetRemainRewardCount != 1 ? LocalizeText.Translation(ONE_MORE)
            : pins < m_needMagicstickCnt ? Lacks(pin) : "";
    }

    public readonly record struct Param(DarkLairFloorData floorData);
}
