using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using ardo_msg_area;

namespace Ardo.Crafts;

/// <summary>Handles the server's messages about the farm, except those about the crops themselves.</summary>
sealed class FarmReceiver : FeatureReceiver
{
    const int FED = 57113;

    /// <summary>Called when compost was used: updates the crop's remaining time.</summary>
    void sa_use_compost_item(sa_use_compost_item answer)
    {
        if (answer.Item is not { } item) return;
        Model<Farm>().AddFarmMaking(item);
        MessageSender.Instance.GameUpdateUnitCrop(
            answer.Crop_instant_id, Making.CheckSuccess(item) ? CropController.ePROGRESS.Complete : CropController.ePROGRESS.Middle,
            new(item.Complete_time, DateTimeKind.Utc));
        if (MetaTable.Instance.Get<item_data>(answer.Compost_item_meta_id) is { } compost)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FED, compost.ItemName));
    }

    /// <summary>Updates the list of seeds, because the player may have bought seeds.</summary>
    void sa_buy_product(sa_buy_product answer) => MessageSender.Instance.FarmUpdateList();
}
