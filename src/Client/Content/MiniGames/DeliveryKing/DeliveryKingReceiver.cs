/*
 * Forwards the number of carried cakes to the board as a message and turns delivery notices into
 * feedback texts, keeping no state.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Handles the server's messages about the mini game "delivery king".</summary>
sealed class DeliveryKingReceiver : FeatureReceiver
{
    const int ARMS_FULL = 23528, SOMEBODY_DOWN = 57198;

    void sn_minigame_delivery_count(sn_minigame_delivery_count notice) =>
        MessageSender.Instance.DeliveryKingDeliveryCount(notice.Gimmick_meta_id, notice.Count);

    void sn_minigame_delivery_notice(sn_minigame_delivery_notice notice)
    {
        // The text needs the carrier's name, so a notice about a unit that isn't loaded is
        // dropped.
        if (UnitManager.Instance?.GetUnit(notice.Player_instant_id) is not { } carrier) return;
        // Other carriers are announced by name; a PCController gets a text only when Delivery_full
        // is set.
        if (carrier is not PCController)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SOMEBODY_DOWN, Label.Escape(carrier.p_UnitData.UnitName)));
        else if (notice.Delivery_full) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ARMS_FULL));
    }

    void sa_minigame_delivery_cure(sa_minigame_delivery_cure answer)
    {
    }
}
