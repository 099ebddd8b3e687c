/*
 * Takes the server's messages about rewards, titles, friends, options and the like, and stores
 * them in the data models. Each handler takes one message; apart from sn_emoticon, which just
 * passes its event on, they write to a model fetched through Model<T>. Where windows or badges
 * must follow, the handler calls UIManager, MessageSender or BadgeManager after the model is
 * written, so that a listener which reads the model finds the new state. Many lists may be null in
 * a message and are replaced by empty ones first.
 */
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_event;
using ardo_msg_quest;
using ardo_msg_rank;
using ardo_msg_social;
using ardo_define;
using attendance_meta;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Net;

// Answers that tell the models what the player has, and whom he knows.
public sealed partial class Receiver
{
    static T Model<T>()
        where T : class, IData, new() => DataManager.Instance.Access<T>();

    void sa_zone_worldmap_list(sa_zone_worldmap_list answer)
    {
        // An absent list counts as no active zones, so the model is still told instead of keeping
        // the zones of an earlier answer.
        Model<Data.World>().SetActiveZone(answer.Activate_zone_ids ?? []);
        UIManager.Instance?.Refresh(eUI_TYPE.WorldMap);
    }

    void sa_update_client_option(sa_update_client_option answer)
    {
        // An answer without options leaves the present ones as they are.
        if (answer.Client_option is { } option) Model<SystemOption>().SetSystemOptionFromServer(option);
    }

    void sa_attendance_list(sa_attendance_list answer)
    {
        AccessReward rewards = Model<AccessReward>();
        // One answer carries the counts of the plain and the continued attendance and of three
        // events; the events share SetEventReward and differ by their type.
        rewards.SetAttendanceInfo(answer.ReceiveCnt, answer.ReceivableCnt, answer.ReceiveContinueCnt, answer.ReceivableContinueCnt);
        rewards.SetEventReward(AttendanceType_e.AttendanceReturnEvent, answer.Receive_return_event_cnt, answer.Receivable_return_event_cnt);
        rewards.SetEventReward(AttendanceType_e.AttendanceEvent, answer.ReceiveEventCnt, answer.ReceivableEventCnt);
        rewards.SetEventReward(
            AttendanceType_e.AttendanceJumpingCharacterEvent, answer.Receive_jumping_event_cnt, answer.Receivable_jumping_event_cnt);
        // The whole answer goes along to the badges; the handlers of received rewards take the
        // badges of single tabs away again.
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
    }

    void sa_attendance_receive_reward(sa_attendance_receive_reward answer)
    {
        // Model and event get the same pair of counts, so that an open window and the stored state
        // agree.
        Model<AccessReward>().SetAttendanceList(answer.ReceiveCnt, 0);
        MessageSender.Instance.EventAttandanceRewardUpdate(answer.ReceiveCnt, 0);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessAttendanceTab, answer.ReceiveCnt);
    }

    void sa_continue_attendance_receive_reward(sa_continue_attendance_receive_reward answer)
    {
        Model<AccessReward>().SetContinueAttendanceList(answer.ReceiveCnt, 0);
        MessageSender.Instance.EventContinuationRewardUpdate(answer.ReceiveCnt, 0);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessContinuationTab, answer.ReceiveCnt);
    }

    /// <summary>
    /// SetEventReward takes the received count, then the receivable one, as in sa_attendance_list,
    /// so the 0 leaves nothing more to receive. The cast doesn't check that the number is a known
    /// type.
    /// </summary>
    void sa_event_attendance_receive_reward(sa_event_attendance_receive_reward answer) =>
        Model<AccessReward>().SetEventReward((AttendanceType_e)answer.Attendance_type, answer.ReceiveCnt, 0);

    void sa_play_time_reward_info(sa_play_time_reward_info answer)
    {
        Model<AccessReward>().SetPlaytimeRewardInfo(answer.Receive_meta_id, answer.TodayPlayTime);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
    }

    void sa_play_time_reward_receive(sa_play_time_reward_receive answer)
    {
        // The answer has the same two values as sa_play_time_reward_info, so the same setter
        // serves; here a badge goes instead of coming.
        Model<AccessReward>().SetPlaytimeRewardInfo(answer.Receive_meta_id, answer.TodayPlayTime);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessPlayTimeTab, 0);
    }

    void sa_not_connected_time_reward_info(sa_not_connected_time_reward_info answer)
    {
        Model<AccessReward>().SetNotConnectedTimeRewardInfo(answer.Receivable_exp, answer.First_connection);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
    }

    void sa_not_connected_time_reward_receive(sa_not_connected_time_reward_receive answer)
    {
        // The answer's content isn't read: once the reward is taken, no experience is left to
        // receive, and the mark of the first connection is dropped.
        Model<AccessReward>().SetNotConnectedTimeRewardInfo(0, false);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessRestTab, 0);
    }

    void sa_title_list(sa_title_list answer)
    {
        Title titles = Model<Title>();
        titles.SetConductRewardStep(answer.Title_reward_step);
        titles.SetAcquiredTitles(answer);
    }

    void sn_title_add(sn_title_add notice)
    {
        // The dates go to the model alone; listeners of the event get the id and the type and must
        // look up the rest.
        Model<Title>().AddNewTitle(notice.Title_meta_id, (TitleType_e)notice.Add_type, notice.Get_date, notice.Expire_date);
        MessageSender.Instance.TitleAddNew(notice.Title_meta_id, (TitleType_e)notice.Add_type);
    }

    void sa_title_equip(sa_title_equip answer)
    {
        Model<Title>().SetEquipTitle(answer.Title_meta_id);
        MessageSender.Instance.TitleEquip(answer);
    }

    void sa_title_activate(sa_title_activate answer)
    {
        Model<Title>().SetActiveTitle(answer.Title_meta_id, answer.Title_type);
        MessageSender.Instance.TitleActivate(answer);
    }

    void sa_emoticon_list(sa_emoticon_list answer) => Model<Data.Social>().AddChatEmoticonList(answer.Emoticon_list ?? []);

    /// <summary>
    /// An emoticon gained during play is marked as new; those of sa_emoticon_list come without the
    /// mark.
    /// </summary>
    void sn_emoticon_add(sn_emoticon_add notice) => Model<Data.Social>().AddChatEmoticon(notice.Emoticon_meta_id, bNew: true);

    void sn_emoticon(sn_emoticon notice) => MessageSender.Instance.GameEnableEmoticon(notice.Unit_instant_id, notice.Emoticon_meta_id);

    void sa_npclike_list(sa_npclike_list answer) => Model<Favorability>().UpdateList(answer.Npclike_list ?? []);

    void sa_npclike_update(sa_npclike_update answer) =>
        Model<Favorability>().UpdateNpcFavorite(answer.Npc_meta_id, answer.Favor_value, answer.Artwork_flag, bStart: false);

    void sn_npclike_add(sn_npclike_add notice) => Model<Favorability>().AddNpc(notice.Npc_meta_id);

    void sn_reputation_list(sn_reputation_list notice)
    {
        // With bUpdate false the entries count as the known state; sn_reputation_update passes
        // true for a change. A null list leaves the model untouched.
        foreach (ReputationInfo info in notice.Reputation_infos ?? []) Model<Data.Quest>().AddReputationInfo(info, bUpdate: false);
    }

    void sn_reputation_update(sn_reputation_update notice)
    {
        if (notice.Reputation_info is { } info) Model<Data.Quest>().AddReputationInfo(info, bUpdate: true);
    }

    /// <summary>Channels without a place in the chat window are for others.</summary>
    void sn_chatting(sn_chatting notice)
    {
        if (Chat.isChattingType(notice.ChattingType)) Model<Chat>().Add(notice);
    }

    /// <summary>Invitations that go both ways come as one list, the received ones first.</summary>
    void sa_social_list(sa_social_list answer)
    {
        Friend friends = Model<Friend>();
        // Null becomes empty, so SetFriendList is called even when there is nobody to show.
        List<social_info> list = answer.Social_list ?? [];
        if (answer.Relationship != social_relationship.both_invitation)
        {
            friends.SetFriendList(answer.Relationship, list);
            return;
        }
        // The count may not fit the list, and a range beyond its end would throw. With 5 entries,
        // a count of 2 gives 2 received and 3 sent, a count of 9 gives 5 and 0, and a negative one
        // gives 0 and 5.
        int received = Math.Clamp(answer.Recv_invitation_count, 0, list.Count);
        friends.SetFriendList(social_relationship.recv_invitation, list[..received]);
        friends.SetFriendList(social_relationship.send_invitation, list[received..]);
    }

    void sa_search_character(sa_search_character answer)
    {
        // The result must be stored first: the two events after it carry no data, so their
        // listeners have to read it from the model.
        Model<Search>().SetData(answer.Total_count, answer.Search_character_infos);
        MessageSender.Instance.CommunitySearchCharacter();
        MessageSender.Instance.CharSearchCharacter();
    }

    void sa_zone_other_character_info2(sa_zone_other_character_info2 answer)
    {
        // Returning before Release keeps the last character when the answer brings none.
        if (answer.CharacterInfo is not { } info) return;

        // Only values other than 0 are sent, so those of the last character must go first.
        Model<CharacterInfo>().Release();
        Model<CharacterInfo>().Set(info, answer.Costumes_count, answer.Growth_info);
    }

    void sn_other_rank_infos(sn_other_rank_infos notice) => Model<CharacterInfo>().SetRank(notice.Rank_infos);

    void sa_simple_pc_info(sa_simple_pc_info answer)
    {
        // Both windows are refreshed, whichever of them asked; without a UIManager the data is
        // stored all the same.
        Model<CharacterInfo>().SetSimpleInfo(answer.Simple_pc_info_list ?? []);
        UIManager.Instance?.Refresh(eUI_TYPE.UserChoiceMulti);
        UIManager.Instance?.Refresh(eUI_TYPE.UserChoiceMenu);
    }

    void sn_dungeon_member_infos(sn_dungeon_member_infos notice) => Model<Matching>().SetDungeonMembers(notice.Member_infos ?? []);

    void sa_growthfund_info(sa_growthfund_info answer) => Model<Store>().SetCompleteGrowthfund(answer);

    void sa_growthfund_reward(sa_growthfund_reward answer)
    {
        // Adds one fund by its id, where sa_growthfund_info hands over the whole answer.
        Model<Store>().AddCompleteGrowthfund(answer.Growthfund_meta_id);
    }

    void sn_fixedcharge_info(sn_fixedcharge_info notice) => Model<Store>().SetPeriodItems(notice.Infos ?? []);

    void sa_fixedcharge_reward(sa_fixedcharge_reward answer)
    {
        // Passes on a new date for each product in the answer; the list of products itself comes
        // with sn_fixedcharge_info.
        foreach (FixedChargeInfo info in answer.Infos ?? []) Model<Store>().UpdateReceivableDate(info.Storeproduct_meta_id, info.Recv_date);
    }
}
