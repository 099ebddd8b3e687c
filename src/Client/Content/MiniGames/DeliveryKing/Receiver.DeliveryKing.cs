/*
 * Passes the carried count on as a message for the board and answers delivery notices with
 * feedback texts.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;

namespace Ardo.Net;

// The game of the cakes.
public sealed partial class Receiver
{
    const int ARMS_FULL = 23528, SOMEBODY_DOWN = 57198;

    void sn_minigame_delivery_count(sn_minigame_delivery_count notice) =>
        MessageSender.Instance.DeliveryKingDeliveryCount(notice.Gimmick_meta_id, notice.Count);

    void sn_minigame_delivery_notice(sn_minigame_delivery_notice notice)
    {
        bool own = UnitManager.Instance?.IsPc(notice.Player_instant_id) == true;
        // A notice about somebody else is shown in either case, but one about the player himself
        // only when Delivery_full is set.
        if (!own || notice.Delivery_full) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(own ? ARMS_FULL : SOMEBODY_DOWN));
    }

    void sa_minigame_delivery_cure(sa_minigame_delivery_cure answer)
    {
    }
}
