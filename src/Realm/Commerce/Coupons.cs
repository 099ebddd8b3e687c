using ardo_msg_web;

namespace Ardo.Realm.Commerce;

/// <summary>
/// Redeems coupon codes, once per account. The reward is sent by mail, so it can't be lost because of a full inventory, and no character needs to be online.
/// </summary>
public sealed class Coupons(GameServer server) : IFeature
{
    /// <summary>Id of the mail template.</summary>
    const int Form = 2;

    public void Register(RequestHandlers handlers) => handlers.On<cq_coupon_use>(Stage.Lobby, Use);

    void Use(Player player, cq_coupon_use request)
    {
        string code = (request.Coupon_num ?? "").Trim();
        ShopConfig.Coupon? coupon = server.Data.Config.Shop.Coupons.FirstOrDefault(coupon => coupon.Code.Equals(code, StringComparison.OrdinalIgnoreCase));
        if (coupon is null || !player.Account!.Get<UsedCoupons>().Codes.Add(coupon.Code))
        {
            player.Refuse<sa_coupon_use>(coupon is null ? ResultCode_e.COUPON_NUM_ERROR : ResultCode_e.COUPON_USED);
            return;
        }
        // Random rewards can depend on the character's class.
        Character asks = player.Session!.Character ?? player.Account!.Characters.Find(one => one.Id == request.Pc_db_id)
            ?? player.Account!.Characters.FirstOrDefault() ?? new();
        RolledReward.Roll(asks, server, coupon.Reward).Send(player.Account!, server, Form);
        player.Send(new sa_coupon_use { Pc_db_id = request.Pc_db_id, Result_coupon = coupon.Code });
    }
}
