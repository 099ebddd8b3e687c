/*
 * Takes the server's dungeon messages and routes each by what it affects. Those that change the
 * run, its rewards or its result go to DungeonManager, which updates its data and the current
 * processor; entering and leaving go to RunEntry and RunExit. Values that are only displayed go
 * straight to MessageSender. The run's state is applied first and then decides whether the
 * player's input is blocked.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>Handles the server's messages about dungeons.</summary>
sealed class DungeonsReceiver : FeatureReceiver
{
    static DungeonManager Dungeons => DungeonManager.Instance;

    /// <summary>
    /// The parts of the answer are optional: a missing part skips its own update, but the schedule
    /// call still runs and then gets null.
    /// </summary>
    void sa_dungeon_select_info(sa_dungeon_select_info answer)
    {
        // The mini games' schedule must be known before the dungeon list shows which game is open.
        MiniGameManager.Instance.SetEventDungeonScheduleInfo(answer.Dungeon_info?.Active_list, answer.Minigame_info);
        if (answer.Dungeon_info is { } info)
        {
            // Stored before the guide messages go out, so that their listeners can already read
            // the new selection data.
            Dungeons.SetDungeonSelectInfo(info);
            MessageSender.Instance.GuideGrowUpDungeon();
            MessageSender.Instance.GuideLevelUpDungeon();
        }
        if (answer.Colosseum_info is { } matches) PvpManager.Instance?.SetColosseumActiveInfo(matches);
        if (answer.Dungeon_info is not null || answer.Minigame_info is not null) MessageSender.Instance.MinigameOpenCheck();
    }

    void sa_dungeon_use_count_reset(sa_dungeon_use_count_reset answer) => Dungeons.UpdateUseCountReset(answer);

    void sa_dungeon_select(sa_dungeon_select answer) => RunEntry.OnAccepted(answer);

    void sa_dungeon_select_refused(ArdoPacket packet) => RunEntry.Refuse();

    void sa_dungeon_cancel(sa_dungeon_cancel answer)
    {
        // Forget restores this flag when it runs with the result window open, so it is cleared
        // here before the player leaves.
        Dungeons.bNestAutoPlay = false;
        RunExit.Ask();
        Model<GrowUpGuide>().SetGrowUpPopupVisible(true);
        Model<Party>().Search = null;
    }

    /// <summary>Ends the run on the client, because the server has moved the player out of the dungeon.</summary>
    void sa_zone_leave(sa_zone_leave answer) => Dungeons.Forget();

    /// <summary>Passes on the run's state, and blocks the player's input during the countdown and during a boss's introduction.</summary>
    void sn_dungeon_state(sn_dungeon_state notice)
    {
        // Must come first, because it sets IsShowBossEvent, which is read below.
        Dungeons.SetState(notice);
        switch (notice.State)
        {
            case Event_Zone_Step_e.Ended when !notice.Success:
                Model<GrowUpGuide>().SetGrowUpPopupVisible(true);
                break;
            case Event_Zone_Step_e.CountDown:
                // Blocks the input only if there is a processor, because the processor releases it again. Otherwise the input would stay blocked in town.
                if (Dungeons.pDungeonProcessor is { } run) InputManager.Instance?.BlockInput(true, run);
                break;
            case Event_Zone_Step_e.Started:
                if (Dungeons.isDungeonTimeSpace()) UIManager.Instance?.Close(eUI_TYPE.Countdown);
                // Started also lifts the countdown's block, since the condition is false without
                // an introduction. A player who joins 3000 ms into the boss event gets false from
                // OnBossEvent, so his input stays free although the server reports BossEvent. The
                // processor is passed here because it releases the block under its own reference
                // when the introduction ends.
                if (Dungeons.pDungeonProcessor is { } fight)
                    InputManager.Instance?.BlockInput(notice.Event_state == DungeonEventState_e.BossEvent && Dungeons.IsShowBossEvent, fight);
                break;
        }
    }

    void sa_dungeon_complete(sa_dungeon_complete answer)
    {
        // Skipped unless both rows of the run are known; the result is passed on either way.
        if (Model<Dungeon>() is { DungeonMeta: { } dungeon, DungeonStepMeta: { } step } run)
            Dungeons.SetPrevDungeonInfo(dungeon.Meta_id, step.Meta_id, run.UseTicket);
        Dungeons.DungeonResult(answer);
    }

    void sn_dungeon_vote_info(sn_dungeon_vote_info notice) => Dungeons.DungeonVoteInfo(notice);

    /// <summary>
    /// Single votes aren't stored, unlike the vote info above, which the processor keeps for a
    /// result window that opens later.
    /// </summary>
    void sn_dungeon_vote(sn_dungeon_vote notice) => MessageSender.Instance.DungeonVoteRefresh(notice);

    void sn_dungeon_change_special_point(sn_dungeon_change_special_point notice) => MessageSender.Instance.DungeonChangeSpecialPoint(notice.Special_point);

    void sn_dungeon_change_time(sn_dungeon_change_time notice) => MessageSender.Instance.DungeonChangeTime(notice.Remainder_time_ms, notice.Acc_time_ms);

    void sn_dungeon_change_fever_gauge(sn_dungeon_change_fever_gauge notice) => MessageSender.Instance.DungeonChangeFeverGauge(notice.Fever_gauge);

    void sa_dungeon_middle_reward_gauge(sa_dungeon_middle_reward_gauge answer) =>
        MessageSender.Instance.DungeonUpdateMiddleGauge(answer.Current_gauge, answer.Next_reward_gauge);

    void sn_dungeon_mission_info(sn_dungeon_mission_info notice) => MessageSender.Instance.DungeonMissionRefresh(notice);

    /// <summary>
    /// A missing reward is passed on as an empty object, so listeners don't get null.
    /// </summary>
    void sa_dungeon_instant_complete(sa_dungeon_instant_complete answer) =>
        MessageSender.Instance.DungeonInstantComplete(answer.Zone_meta_id, answer.Reward ?? new(), answer.Rank_point);

    void sa_darklair_reward_infos(sa_darklair_reward_infos answer) => Dungeons.SetDarklairRewards(answer);

    void sn_darklair_update_reward_infos(sn_darklair_update_reward_infos notice) => Dungeons.UpdateDarklairRewards(notice);

    void sa_darklair_choice_reward(sa_darklair_choice_reward answer) => MessageSender.Instance.DarkLairRewardSelect(answer.Zone_meta_id, answer.Reward_meta_id);

    void sa_darklair_show_reward(sa_darklair_show_reward answer)
    {
        // Marks the stored box itself, so later lookups see it until a new list or update replaces
        // the entry. Without a stored box only the message is sent.
        Dungeons.GetDarklairReward(answer.Zone_meta_id)?.Show_rewards = true;
        MessageSender.Instance.DarkLairShowReward(answer.Zone_meta_id);
    }

    /// <summary>Updates the number of entries, because the player may have bought an entry.</summary>
    void sa_buy_product(sa_buy_product answer)
    {
        // The answer isn't read: both dungeon types are refreshed whatever was bought.
        MessageSender.Instance.DungeonInfoRefresh(DungeonType_e.Abyss);
        MessageSender.Instance.DungeonInfoRefresh(DungeonType_e.DarkLair);
    }
}
