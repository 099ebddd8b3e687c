/*
 * Passes auction requests made in the World stage to the auction house and sends back the outcome.
 * Each handler resolves the player's character, lets the house do the checks and changes, and gets
 * back an error code or null for success. That result decides between a refusal and the regular
 * answer, so the house has to be called before anything is sent. No auction data is kept here.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using ardo_msg;
using ardo_msg_auction;
using result_code;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>Takes what players want of the auction house, and tells them what came of it.</summary>
public sealed class AuctionDesk(GameServer server) : IFeature
{
    private AuctionHouse House => server.Get<AuctionHouse>();

    public void Register(Handlers handlers)
    {
        handlers.On<cq_auction_sell>(Stage.World, Id_e.cq_auction_sell, Sell);
        handlers.On<cq_auction_cancel>(Stage.World, Id_e.cq_auction_cancel, (player, request) =>
            Answer(player, Id_e.sa_auction_cancel, House.Cancel(Of(player), request.Auction_db_id), new sa_auction_cancel { Auction_db_id = request.Auction_db_id }));
        handlers.On<cq_auction_buy>(Stage.World, Id_e.cq_auction_buy, Buy);
        handlers.On<cq_auction_receive>(Stage.World, Id_e.cq_auction_receive, (player, request) =>
            Answer(player, Id_e.sa_auction_receive, player.Avatar is null ? ResultCode_e.AUCTION_NOT_AVAILABLE : House.Receive(Of(player), request.From_selling, request.Auction_db_id),
                new sa_auction_receive { From_selling = request.From_selling }));
        handlers.On<cq_auction_expansion>(Stage.World, Id_e.cq_auction_expansion, Expand);
    }

    /// <summary>
    /// Requires a session with a character. The null-forgiving operators check nothing at run time,
    /// so a call without one throws.
    /// </summary>
    private static Character Of(Player player) => player.Session!.Character!;

    /// <summary>
    /// Sends the body only if Refuse returns false. Callers build the body in either case, so
    /// creating it must not depend on success.
    /// </summary>
    private static void Answer(Player player, Id_e answer, ResultCode_e? problem, Schema.Record body)
    {
        if (!player.Refuse(answer, problem))
            player.Send(answer, body);
    }

    private void Sell(Player player, cq_auction_sell request)
    {
        ResultCode_e? problem = player.Avatar is null ? ResultCode_e.AUCTION_NOT_AVAILABLE : House.Offer(Of(player), request);
        // Read after Offer, so that the counts reflect the sale just made.
        List<Sale> all = Of(player).Of<AuctionStall>().Sales;
        Answer(player, Id_e.sa_auction_sell, problem, new sa_auction_sell { Sell_item_count = (sbyte)all.Count(sale => sale.Item is not null), Sell_asset_count = (sbyte)all.Count(sale => sale.Item is null) });
    }

    private void Buy(Player player, cq_auction_buy request)
    {
        sa_auction_buy answer = new() { Auction_db_id = request.Auction_db_id };
        // The game looks for the offer in a refusal too.
        if (House.Buy(Of(player), request) is { } problem)
            player.Refuse(Id_e.sa_auction_buy, problem, answer);
        else
            player.Send(Id_e.sa_auction_buy, answer);
    }

    private void Expand(Player player, cq_auction_expansion request)
    {
        // The zone gets the new slot numbers only after a successful purchase, and before the
        // answer goes out. Without an avatar that step is skipped.
        ResultCode_e? problem = House.Expand(Of(player), request.Expansion_for_moeny);
        if (problem is null)
            player.Avatar?.Zone.Change(player.Avatar, House.Places(Of(player)));
        Answer(player, Id_e.sa_auction_expansion, problem, new sa_auction_expansion());
    }
}
