/*
 * Handles the ways into the selected dungeon and the replies that follow. The click handlers read
 * the dungeon, step and ticket switch that SetInfo and SetStepInfo have stored, then send an
 * instant completion or hand over to RunEntry. An instant completion comes back as a message,
 * which updates the entry count and opens the result window. Full-party rewards follow a similar
 * path: a click on the progress bar sends the request, and UpdateFullPartyReward shows what was
 * received.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg;
using ardo_msg_dungeon;
using dungeon_step_meta;
using reward_meta;
using rewardstep_meta;
using store_meta;

namespace Ardo.Content;

// The buttons to enter a dungeon.
public sealed partial class DungeonUI_Info
{
    const int NO_KEYS = 57226, BUY_KEYS = 57224, TO_THE_SHOP = 57225, SHOP_TAB = 3;

    /// <summary>Added to the number of full-party rewards already received, to get the step number that the request needs.</summary>
    const int NEXT_REWARD = 3;

    /// <summary>
    /// Colour of the entry count in SetAbyssSpecail when no entries are left.
    /// </summary>
    static readonly Color s_spent = new(0.804f, 0.729f, 0.557f, 1);

    public void UpdateFullPartyReward(int dungeonMetaId, int rewardStep)
    {
        // The reply may concern a dungeon that is no longer selected.
        if (m_dungeonMeta?.Meta_id != dungeonMetaId) return;
        m_rewardProgress.SetTakeReward(rewardStep, bPlayTween: true);
        if (MetaTable.Instance.Get<rewardstep_data>(m_dungeonMeta.Rewardstep_meta_id)?.Step_list is not { } steps || rewardStep < 1
            || rewardStep > steps.Count) return;
        // Collects the steps between the last known one and the new one. With m_curRewardStep 1
        // and rewardStep 3, it skips one step and takes the second and third. From each step it
        // looks at the first reward value and keeps it if it is a diamond reward.
        reward_type_value[] taken =
        [
            .. steps.Skip(m_curRewardStep).Take(rewardStep - m_curRewardStep)
                .Select(step => MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list?.FirstOrDefault())
                .OfType<reward_type_value>().Where(value => value.Type == RewardType_e.diamond),
        ];
        MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Etc, ListRewardType: [.. taken]));
        // Moved forward only after the list above is built, because the old value marks where the
        // new rewards begin.
        m_curRewardStep = rewardStep;
    }

    [Bound]
    void OnClickEnter()
    {
        if (m_dungeonMeta is not { } dungeon || m_dungeonStepMeta is not { } step) return;
        // With the key switched on, the player doesn't enter the zone; OnDungeonInstantComplete
        // shows the outcome.
        if (IsImmediate && m_useTicket)
        {
            NetworkManager.Instance?.cq_dungeon_instant_complete(step.Zone_meta_id);
            return;
        }
        // Remembers that the player entered without the key, so that SetInfo restores this choice
        // next time.
        if (IsImmediate) DungeonManager.SaveLastAbyssUseKey(dungeon.Meta_id, useKey: false);
        RunEntry.RequestEntry(step.Meta_id, step.Zone_meta_id, useTicket: m_useTicket);
    }

    /// <summary>Starts the matching for a nest. If no other players are found, the player can enter the first step alone.</summary>
    [Bound]
    void OnClickMatching()
    {
        // Takes the second step and needs at least two: from the ids 11, 12, 13 it takes 12.
        if (!IsNest || m_dungeonMeta?.Step_meta_ids is not [_, var together, ..]) return;
        if (MetaTable.Instance.Get<dungeon_step_data>(together) is { } step) RunEntry.RequestEntry(step.Meta_id, step.Zone_meta_id, m_useTicket);
    }

    /// <summary>Opens the shop of the event.</summary>
    [Bound]
    void OnClickDefenceShop() => UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.event_));

    [Bound]
    void OnClickReset() => Dungeons.ChkAndDungeonCountReset(m_dungeonMeta);

    void OnClickNestReward()
    {
        if (m_dungeonMeta is not { } dungeon || NetworkManager.Instance is not { } network) return;
        network.WaitFor(Id_e.sa_conduct_reward);
        // With two rewards received, the request carries 2 + 3 = 5.
        network.cq_conduct_reward(dungeon.Meta_id, Dungeons.GetFullPartyRewardStep(dungeon.Meta_id) + NEXT_REWARD, 0,
            ConductReward_e.DungeonList, default, default);
    }

    /// <summary>Starts the last nest again if automatic repetition is on.</summary>
    void GoOnWithNest()
    {
        if (!IsNest || !Dungeons.bNestAutoPlay || Dungeons.prevDungeonMetaId != m_dungeonMeta!.Meta_id
            || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return;
        // Goes through the click handler, which checks the number of tickets. If there are too
        // few, the switch stays off and the matching starts without a ticket.
        if (Dungeons.prevDungeonUseTicket && !m_useTicket) OnClickUseTicket();
        OnClickMatching();
    }

    /// <summary>Shows the rewards of a run that was completed instantly.</summary>
    void OnDungeonInstantComplete(Reward reward)
    {
        // Other windows with details of a dungeon get the message, too.
        if (!IsImmediate || m_dungeonMeta is not { } dungeon) return;
        // A dungeon without a count record gets one here, so that the run just completed can be
        // counted.
        if (Dungeons.GetDungeonCountInfo(dungeon.Meta_id) is not { } count)
            Dungeons.UpdateCountInfo(count = new() { Meta_id = dungeon.Meta_id, Max_count = Dungeons.DungeonSelectInfo?.Abyss_reset_count ?? 0 });
        // The clamp keeps the count within the maximum: 3 of 3 stays 3.
        count.Use_count = Math.Clamp(count.Use_count + 1, 0, count.Max_count);
        // Sent after the count has changed, because the window reads the new number when it
        // handles this message.
        MessageSender.Instance.DungeonInfoRefresh(dungeon.Type);
        List<RewardGroup> groups = [.. (reward.Asset_rewards ?? []).Select(asset => new RewardGroup { Reward_info = asset })];
        if (reward.Items is { Count: > 0 } items) groups.Add(new() { Items = items });
        UIManager.Instance?.Open<DungeonResultUI_Simple, DungeonResultUI_Simple.Param>(eUI_TYPE.DungeonResult_Simple, new(groups));
    }

    void OnShowMsgNotEnoughTicket() =>
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(NO_KEYS), LocalizeText.Translation(BUY_KEYS), OnMoveTicketStore)
    {
        text1 = LocalizeText.Translation(TO_THE_SHOP),
    });

    static void OnMoveTicketStore()
    {
        // Takes the first shop row that sells tickets, or 0 if the table has none.
        int shelf = MetaTable.Instance.All<store_data>().FirstOrDefault(row => row.Type == store_category_e.useitem_ticket)?.Meta_id ?? 0;
        UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam(SHOP_TAB, shelf));
    }
}
