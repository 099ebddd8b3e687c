/*
 * Builds random requests for shops, coupons and rewards, with most ids drawn from the game's
 * tables or settings. Enter asks for the reward lists, and each deed creates one request, or null
 * when a coupon can't be used. Answers leave no trace here; the one thing kept is the product list
 * that Buy fills.
 */
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_web;
using attendance_meta;
using growthfund_meta;
using money_meta;
using store_meta;
using storeproduct_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Shops, and rewards for attendance and the like.</summary>
sealed class ShopScreen(RandomPlayer player) : ScreenPart(player)
{
    static storeproduct_data[]? s_products;

    public override IEnumerable<Deed> Deeds =>
    [
        new(5, Buy),
        new(1, () => new cq_store_product_list { Category = Log.Random.Next(1, (int)Enum.GetValues<store_category_e>().Max()) }),
        new(2, () => new cq_play_time_reward_info()),
        new(1, () => new cq_attendance_receive_reward()),
        new(1, () => new cq_continue_attendance_receive_reward()),
        new(1, () => new cq_event_attendance_receive_reward { Attendance_type = (int)Log.Pick(Enum.GetValues<AttendanceType_e>()) }),
        new(1, () => Log.OneIn(2) ? new cq_play_time_reward_receive() : new cq_not_connected_time_reward_receive()),
        new(1, () => Log.OneIn(2) ? new cq_fixedcharge_reward()
            : new cq_growthfund_reward { Growthfund_meta_id = Log.Pick(Play.Game.Data.Rows<growthfund_data>().Keys.Order()) }),
        new(1, () => Log.OneIn(5) && Play.Game.Data.Config.Shop.Coupons is { Count: > 0 } coupons
            ? new cq_coupon_use { Pc_db_id = Player.Id, Coupon_num = Log.Pick(coupons)!.Code } : null),
    ];

    public override void Enter(CharacterInfo2 self)
    {
        Player.Send(new cq_attendance_list());
        Player.Send(new cq_play_time_reward_info());
        Player.Send(new cq_not_connected_time_reward_info());
    }

    Record Buy()
    {
        // Static, so the first call fills it for all later ones in the process. Sorting by Meta_id
        // makes a pick depend on the random numbers alone, not on the order of the table.
        s_products ??= [.. Play.Game.Data.Rows<storeproduct_data>().Values.OrderBy(product => product.Meta_id)
            .Where(product => product.Visible && string.IsNullOrEmpty(product.Inapp_price) && product.Price1_type is not (0 or money_type_e.real_money))];
        storeproduct_data chosen = Log.Pick(s_products)!;
        // The upper bound of Next is excluded, so countable products are bought 1 to 3 at a time.
        // The price is that of the row, not multiplied by the count, and the category is 0 if the
        // store has no row.
        return new cq_buy_product
        {
            Product_instance_id = chosen.Meta_id, Buy_count = (short)(chosen.Countable ? Log.Random.Next(1, 4) : 1), Price1_value = chosen.Price1_value,
            Category = (int)(Play.Game.Data.Find<store_data>(chosen.Store_meta_id)?.Type ?? 0),
        };
    }
}
