/*
 * Passes the server's race messages on to the running RacingGameProcessor. Race is looked up anew
 * for each message that needs it, and the message is dropped if the lookup returns null. No state
 * is kept here, so the order of messages matters only to the processor.
 */
using Ardo.Net;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Handles the server's messages about races.</summary>
sealed class RacingReceiver : FeatureReceiver
{
    static RacingGameProcessor? Race => MiniGameManager.Playing<RacingGameProcessor>();

    void sn_minigame_racing_pos(sn_minigame_racing_pos notice) => Race?.SetMemberInfoPosition(notice.Infos);

    void sa_minigame_racing_enter_trigger(sa_minigame_racing_enter_trigger answer)
    {
        // Reaching the goal takes precedence: the item and gauge values of such an answer are
        // ignored.
        if (answer.Finish) Race?.Finish();
        else Race?.AcquireItem(answer.Item_meta_id, answer.Gaugeup);
    }

    void sn_minigame_racing_trigger_cooltime(sn_minigame_racing_trigger_cooltime notice) =>
        Race?.UseTrigger(notice.Trigger_meta_id, notice.Cooltime, notice.Usable);

    /// <summary>Called when the player was too far from a trigger to use it. Disables the trigger if the answer says that it is used up.</summary>
    void MINIGAME_RACING_NOT_WITHIN(ArdoPacket packet)
    {
        // An empty body, or one that still reports the trigger as usable, leaves the trigger
        // unchanged.
        if (packet.m_byPacketBody is { Length: > 0 } body && Records.Read<sn_minigame_racing_trigger_cooltime>(body) is { Usable: false } spent)
            Race?.UseTrigger(spent.Trigger_meta_id, spent.Cooltime, usable: false);
    }

    /// <summary>
    /// The method is static, so this answer is handled even when Race is null.
    /// </summary>
    void sa_minigame_racing_use_boost(sa_minigame_racing_use_boost answer) => RacingGameProcessor.saUseBoost();

    void sa_minigame_racing_use_item(sa_minigame_racing_use_item answer) => Race?.saUseItem(answer.Target_instant_id);

    void sn_minigame_racing_use_item(sn_minigame_racing_use_item notice) => Race?.snUseItem(notice);

    void sn_minigame_racing_use_item_result(sn_minigame_racing_use_item_result notice) => Race?.snUseItemResult(notice);

    /// <summary>
    /// The value is in milliseconds; LastCall converts it, so 10000 starts a countdown of 10
    /// seconds.
    /// </summary>
    void sn_minigame_racing_count_down(sn_minigame_racing_count_down notice) => Race?.LastCall(notice.Countdown);
}
