/*
 * Routes the server's answers about product lists, purchases, coupons and free draws into
 * StoreManager and the Store model, and shows the player the outcome. The handlers keep no state
 * of their own; each passes on what its message carries. Lists that arrive as null are replaced by
 * empty ones first. Refused requests are covered by Reactions, which pairs a result code with what
 * the client does about it.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;
using ardo_msg_inventory;
using ardo_msg_web;
using result_code;

namespace Ardo.Commerce;

/// <summary>Handles the server's messages about shops and purchases.</summary>
sealed class StoreReceiver : FeatureReceiver
{
    const int PRODUCT_BOUGHT = 22003, BOUGHT_FOR_ALL = 52000329, COUPON_WORKED = 900977441;

    /// <summary>
    /// The message for a refused purchase is picked when the refusal arrives: 900982245 while the
    /// guild window is open, otherwise 2009, also when there is no UIManager.
    /// </summary>
    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        (ResultCode_e.STORE_CANNOT_BUY, new()
        {
            Silent = true,
            Hide = true,
            Then = () => Feedback(UIManager.Instance?.IsOpenUI(eUI_TYPE.GuildInfo) == true ? 900982245 : 2009),
        }),
        (ResultCode_e.STORE_PRICE_CHANGED, new() { Then = StoreManager.Instance.RefreshStore }),
    ];

    void sa_store_product_list(sa_store_product_list answer)
    {
        List<storeproduct_instance> products = answer.Product_list ?? [];
        StoreManager.Instance.SetRefreshCategory(products);
        StoreManager.Instance.SetProductList(products, answer.Refresh_time);
        Model<Store>().SetBuyGrowthProduct(products);
    }

    /// <summary>
    /// Updates the stored product before anything is shown. A draw opens the result window; other
    /// purchases show a notice whose text depends on the category. A remaining Buy_limit_count of 0
    /// means sold out, so it marks a growth product as bought, while 3 would not.
    /// </summary>
    void sa_buy_product(sa_buy_product answer)
    {
        StoreManager store = StoreManager.Instance;
        store.UpdateProduct(answer.Product_instance_id, answer.Buy_limit_count);
        MessageSender.Instance.StoreRefresh();
        if (answer.Gacha)
            UIManager.Instance?.Open<GachaResultUI, GachaResultUI.Param>(eUI_TYPE.GachaResult,
                new(answer.Product_instance_id, answer.Items ?? [], answer.Free_buy_flag));
        else StoreManager.ShowNotice(LocalizeText.Translation(
            StoreManager.CategoryOf(answer.Storeproduct_meta_id) == store_meta.store_category_e.guild_metertial_master ? BOUGHT_FOR_ALL : PRODUCT_BOUGHT));
        Model<Store>().SetBuyGrowthProduct(answer.Storeproduct_meta_id, answer.Buy_limit_count == 0);
        store.ShowOpenSlotMessage(answer.Product_instance_id);
        MessageSender.Instance.EventTradeItemUpdate();
    }

    void sn_free_gacha_info(sn_free_gacha_info notice) => StoreManager.Instance.SetFreeGachaInfos(notice.Infos ?? []);

    void sa_product_hotnew(sa_product_hotnew answer) => StoreManager.UpdateHotAndNew(answer.Json_data);

    void sa_coupon_use(sa_coupon_use answer)
    {
        // Only result 0 brings the success message, but the popup closes on any result.
        if (answer.Result_code == 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COUPON_WORKED));
        UIManager.Instance?.Close(eUI_TYPE.CouponPopup);
    }

    void sa_purchase_confirm(sa_purchase_confirm answer) =>
        StoreManager.Instance.PurchaseResult(answer.Error, answer.Error_description, answer.Spd_meta_id);
}
