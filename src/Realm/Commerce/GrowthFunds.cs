/*
 * Answers two requests: which growth fund rewards a character has collected, and the collection of
 * one more. A reward needs a purchase from the fund's store and a minimum level, and its id is
 * kept in GrowthFundState so that it is paid once.
 */
using ardo_msg_area;
using growthfund_meta;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Growth funds: products that, once bought, give a reward at certain levels.</summary>
public sealed class GrowthFunds(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_growthfund_info>((player, _) => player.Send(new sa_growthfund_info
        {
            Complete_reward_growthfund_infos = [.. player.Session!.Character!.Get<GrowthFundState>().Taken],
        }));
        handlers.On<cq_growthfund_reward>(Take);
    }

    void Take(Player player, cq_growthfund_reward request)
    {
        Character character = player.Session!.Character!;
        growthfund_data? row = server.Data.Find<growthfund_data>(request.Growthfund_meta_id);
        // The order matters: Taken.Add both tests and records, so it comes last and marks the
        // reward only when the other conditions hold. The first case also guarantees that avatar
        // and row aren't null further down.
        ResultCode_e? problem =
            player.Avatar is null || row is null ? ResultCode_e.GROWTHFUND_REWARD_ERROR
            : !Owns(character, row) ? ResultCode_e.GROWTHFUND_REWARD_BUY_NOT
            : character.Level < row.Achieve_level ? ResultCode_e.GROWTHFUND_REWARD_LEVEL
            : !character.Get<GrowthFundState>().Taken.Add(row.Meta_id) ? ResultCode_e.GROWTHFUND_REWARD_ALREADY
            : null;
        if (player.Refuse<sa_growthfund_reward>(problem))
            return;
        Rewards.Give(player.Avatar!, row!.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_GrowthFund);
        player.Send(new sa_growthfund_reward { Growthfund_meta_id = row.Meta_id });
    }

    /// <summary>
    /// A fund counts as owned if any product of its store has a purchase count above zero in Shops.
    /// </summary>
    bool Owns(Character character, growthfund_data row) => server.Data.Rows<storeproduct_data>().Values
        .Any(product => product.Store_meta_id == row.Store_meta_id && server.Get<Shops>().Bought(character, product) > 0);
}
