/*
 * Connects the auction requests that change something to the auction house. Selling and buying
 * first require a minimum level, and selling and collecting require an avatar; the house then
 * makes its own checks and carries out the trade. Its result, an error code or null for success,
 * decides whether the player gets a refusal or the answer.
 */
using Ardo.Wire;
using ardo_msg_auction;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>Handles the players' requests to sell, buy and collect in the auction house.</summary>
public sealed class AuctionRequests(GameServer server) : IFeature
{
    AuctionHouse House => server.Get<AuctionHouse>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_auction_sell>(Sell);
        handlers.On<cq_auction_cancel>((player, request) =>
            Answer(player, House.Cancel(Of(player), request.Auction_db_id), new sa_auction_cancel { Auction_db_id = request.Auction_db_id }));
        handlers.On<cq_auction_buy>(Buy);
        handlers.On<cq_auction_receive>((player, request) =>
            Answer(player, player.Avatar is null ? ResultCode_e.AUCTION_NOT_AVAILABLE : House.Receive(Of(player), request.From_selling, request.Auction_db_id),
                new sa_auction_receive { From_selling = request.From_selling }));
        handlers.On<cq_auction_expansion>(Expand);
    }

    static Character Of(Player player) => player.Session!.Character!;

    /// <summary>
    /// A character exactly at LeastLevel may trade. Null means no objection, so callers can chain
    /// the next check with ??.
    /// </summary>
    static ResultCode_e? TooNew(Player player) => Of(player).Level < AuctionPrices.LeastLevel ? ResultCode_e.LEVEL_ERROR : null;

    /// <summary>
    /// T tells Refuse which answer is being refused; the answer itself is sent only if Refuse
    /// returns false.
    /// </summary>
    static void Answer<T>(Player player, ResultCode_e? problem, T answer) where T : Schema.Record, new()
    {
        if (!player.Refuse<T>(problem))
            player.Send(answer);
    }

    void Sell(Player player, cq_auction_sell request)
    {
        // The order matters: Offer takes the goods from the seller, so it must run only after the
        // other checks have passed.
        ResultCode_e? problem = player.Avatar is null ? ResultCode_e.AUCTION_NOT_AVAILABLE
            : TooNew(player) ?? House.Offer(Of(player), request);
        // Read after Offer to include the new offer. Ended offers count until they are collected,
        // as they do for the slot limit in Offer.
        List<AuctionOffer> all = Of(player).Get<AuctionState>().Sales;
        Answer(player, problem, new sa_auction_sell
        {
            Sell_item_count = (sbyte)all.Count(auctionOffer => auctionOffer.Item is not null),
            Sell_asset_count = (sbyte)all.Count(auctionOffer => auctionOffer.Item is null),
        });
    }

    void Buy(Player player, cq_auction_buy request)
    {
        sa_auction_buy answer = new() { Auction_db_id = request.Auction_db_id };
        // The client needs the offer's id in a refusal, too.
        if ((TooNew(player) ?? House.Buy(Of(player), request)) is { } problem)
            player.Refuse<sa_auction_buy>(problem, answer);
        else
            player.Send(answer);
    }

    void Expand(Player player, cq_auction_expansion request)
    {
        // True buys a slot for currency offers, false one for items. The client's limits are
        // updated only if the slot was paid for.
        ResultCode_e? problem = House.Expand(Of(player), request.Expansion_for_moeny);
        if (problem is null)
            player.Avatar?.Zone.SetVariables(player.Avatar, House.Places(Of(player)));
        Answer(player, problem, new sa_auction_expansion());
    }
}
