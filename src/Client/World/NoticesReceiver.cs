/*
 * Turns messages from the server into notices, windows and changes of state in the client.
 * Handlers that show a text look up names by id in MetaTable, use an empty string where a name is
 * missing, and pass the result to the UI or to MessageSender. The class keeps no state: the
 * summoned boss is handed to GameManager, and the two answers to a boss warp work on
 * AutoPlayManager's ForceAutoBattle.
 */
using activate_meta;
using ardo_msg_area;
using ardo_msg_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.World;

/// <summary>Receives the messages about warp points, summoned bosses and channels, and texts that the server wants to be shown.</summary>
sealed class NoticesReceiver : FeatureReceiver
{
    const int BOSS_CALLED = 23399, FOUND_IN = 23550, WON_FROM = 23551, MADE = 23552, RECEIVED = 23553;

    void sn_save_warppoint(sn_save_warppoint notice) => MessageSender.Instance.GameSaveWarppoint(notice.Curr_save_warppoint, notice.Next_save_warppoint);

    void sn_summon_boss_alarm(sn_summon_boss_alarm notice)
    {
        if (notice.Unit_meta_id != 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BOSS_CALLED,
                MetaTable.Instance.Get<unit_meta.unit_data>(notice.Unit_meta_id)?.Meta_name ?? ""));
        // An id of 0 shows no message but is still passed on, so it replaces the boss that was set
        // before.
        GameManager.Instance?.SetSummonBoss(notice.Unit_meta_id);
    }

    void sa_warp_summon_boss_pos(sa_warp_summon_boss_pos answer)
    {
        GameManager.Instance?.SetSummonBossWarp(true);
        if (Auto.AutoPlayManager.Instance.ForceAutoBattle) Auto.AutoPlayManager.Instance.RestartAuto();
    }

    /// <summary>
    /// Clears the flag that the successful answer tests, so a later warp doesn't restart auto play
    /// on account of this refused one.
    /// </summary>
    void sa_warp_summon_boss_pos_refused(ArdoPacket packet) => Auto.AutoPlayManager.Instance.ForceAutoBattle = false;

    void sa_local_channel_list(sa_local_channel_list answer)
    {
        UIManager.Instance?.Open<ChannelChangeUI, ChannelChangeUI.ChannelChangeParam>(eUI_TYPE.ChannelChangePopup, new(answer.Channels ?? []));
    }

    /// <summary>Enters the same zone again, as is necessary after a change of channels.</summary>
    void sa_local_channel_enter(sa_local_channel_enter answer)
    {
        NetworkManager.Instance?.cq_zone_enter(0, 0, 0);
    }

    void sn_showmessage(sn_showmessage notice)
    {
        // TextOf gives null for all but one message id, and also if no locked exit is near; the
        // general translation is used then.
        string text = LockedExits.TextOf(notice.Msg_meta_id) ?? LocalizeText.Translation(notice.Msg_meta_id);
        if (notice.Type == ActiveType_e.ShowMessage) MessageSender.Instance.GameNoticeMessage(text);
        else if (notice.Type == ActiveType_e.PlaceName) MessageSender.Instance.SystemLoadingEndShowPlaceName(text);
    }

    void sn_notify_get_special_item(sn_notify_get_special_item notice)
    {
        if (!Model<SystemOption>().NoticeAlaram || MetaTable.Instance.Get<item_data>(notice.Item_meta_id) is not { } row) return;
        (string who, string item, int place) =
            (Label.Escape(notice.Character_name ?? ""), Chat.ColorKUITagMSG(GameDataFunc.GetItemGradeColor(row.Grade), row.ItemName ?? ""),
                notice.Place_meta_id);
        // The type decides which table the place id belongs to: dungeons, units or items. A random
        // box is itself an item, so its name fills the same slot of FOUND_IN as a dungeon's title.
        // The other cases ignore the id.
        MessageSender.Instance.GameNoticeMessageItem(notice.Place_type switch
        {
            GetItemPlace_e.GetItemPlace_Dungeon =>
                LocalizeText.Translation(FOUND_IN, who, MetaTable.Instance.Get<dungeon_meta.dungeon_data>(place)?.Title ?? "", item),
            GetItemPlace_e.GetItemPlace_Monster =>
                LocalizeText.Translation(WON_FROM, who, MetaTable.Instance.Get<unit_meta.unit_data>(place)?.Meta_name ?? "", item),
            GetItemPlace_e.GetItemPlace_Making => LocalizeText.Translation(MADE, who, item),
            GetItemPlace_e.GetItemPlace_Randombox => LocalizeText.Translation(FOUND_IN, who, MetaTable.Instance.Get<item_data>(place)?.ItemName ?? "", item),
            _ => LocalizeText.Translation(RECEIVED, who, item),
        });
    }
}
