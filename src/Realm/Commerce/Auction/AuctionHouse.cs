using Ardo.Wire;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Trade with items and currencies between players. An offered item is taken from its owner, so that it can't be used twice. Each purchase is one transaction
/// at the price stored on the server.
/// </summary>
public sealed class AuctionHouse : IFeature
{
    internal static readonly TimeSpan Duration = TimeSpan.FromHours(48);

    const int FewSellers = 3;

    /// <summary>
    /// The usual price is at most the standard price times this factor, and at least the standard price divided by it. Offers near the standard price are
    /// therefore always accepted.
    /// </summary>
    const double Swing = 1.5;

    readonly GameServer m_server;

    public AuctionHouse(GameServer server)
    {
        m_server = server;
        foreach (long id in server.Accounts.OwnersOf<AuctionState>())
        {
            foreach (AuctionOffer auctionOffer in OwnerOf(id)?.Get<AuctionState>().Sales ?? [])
                Offers.Set(auctionOffer.Id, auctionOffer);
        }
        // Remove the offers of deleted characters.
        server.Accounts.Removing += gone => gone.Get<AuctionState>().Sales.ForEach(auctionOffer => Offers.Set(auctionOffer.Id, null));
    }

    internal AuctionOfferIndex Offers { get; } = new();

    /// <summary>
    /// Returns the usual price of an unimproved item: the median of the last sales, one per seller. Asking prices don't count, because they are easy to
    /// manipulate. With too few sales, returns the standard price; 0 if there is none.
    /// </summary>
    internal double UsualPrice(item_data row)
    {
        double worth = AuctionPrices.WorthOf(row, 1);
        double[] paid = [.. (Prices.Kinds.GetValueOrDefault(row.Meta_id) ?? []).Select(trade => trade.Price).Order()];
        if (paid.Length < FewSellers)
            return worth;
        double usual = paid[(paid.Length - 1) / 2];
        return worth > 0 ? Math.Clamp(usual, worth / Swing, worth * Swing) : usual;
    }

    PriceHistory Prices => m_server.Accounts.Realm.Get<PriceHistory>();

    long PersonOf(long seller) => OwnerOf(seller) is Character character ? Social.CharacterDirectory.PersonOf(character) : seller;

    /// <summary>Stores an offer or replaces its previous version; null removes it.</summary>
    internal void StoreOffer(SavedEntity owner, long id, AuctionOffer? auctionOffer)
    {
        owner.Get<AuctionState>().Replace(id, auctionOffer);
        AuctionOffer? before = Offers.Set(id, auctionOffer);
        m_server.OnUndo(() => Offers.Set(id, before));
    }

    /// <summary>Sets the variables that tell a client how many offers the character may have.</summary>
    internal void Prepare(Avatar avatar)
    {
        foreach ((SyncVar variable, int value) in Places(avatar.Character))
            avatar.Variables[variable] = value;
    }

    internal SavedEntity? OwnerOf(long id) => id == 0 ? m_server.Accounts.Realm : m_server.Accounts.FindCharacter(id);

    /// <summary>Creates an offer and takes the item or currency from the seller. Returns an error code, or null for success.</summary>
    internal ResultCode_e? Offer(Character seller, cq_auction_sell request)
    {
        AuctionOffer auctionOffer = new() { Id = m_server.Accounts.NextId(), Seller = seller.Id, Ends = m_server.Now + Duration, Price = request.Price };
        bool things = request.Item_db_id != 0;
        ResultCode_e? problem =
            seller.Get<AuctionState>().Sales.Count(known => known.Item is not null == things) >= Places(seller, !things) ? ResultCode_e.AUCTION_REGISTER_MAX
            : request.Price < 1 ? ResultCode_e.AUCTION_PRICE_MIN
            : things ? Take(seller, request, ref auctionOffer) : Take(seller, request.Gold, request.Diamond, ref auctionOffer);
        if (problem is null)
            StoreOffer(seller, auctionOffer.Id, auctionOffer);
        return problem;
    }

    /// <summary>Takes an item from the inventory for an offer. Returns an error code, or null for success.</summary>
    ResultCode_e? Take(Character seller, cq_auction_sell request, ref AuctionOffer auctionOffer)
    {
        Item? item = seller.Items.Find(request.Item_db_id);
        if (item is null || request.Count < 1 || request.Count > item.Count)
            return ResultCode_e.AUCTION_ITEM_NOT_FOUND;
        item_data? row = m_server.Data.Find<item_data>(item.MetaId);
        if ((new AuctionCandidate(row, item.TradeCount, IsInUse(seller, item)).Problem
            ?? PriceBounds.Check((double)request.Price / request.Count, UsualPrice(row!), item, row!, m_server.Data)) is { } problem)
            return problem;
        auctionOffer = auctionOffer with { Item = m_server.Inventory.Take(seller, item, request.Count) };
        return null;
    }

    /// <summary>Takes a currency from the character for an offer. Returns an error code, or null for success.</summary>
    ResultCode_e? Take(Character seller, int gold, int diamonds, ref AuctionOffer auctionOffer)
    {
        int amount = Math.Max(gold, diamonds);
        if (Math.Min(gold, diamonds) != 0 || amount < AuctionPrices.MoneyStep || amount % AuctionPrices.MoneyStep != 0)
            return ResultCode_e.AUCTION_BUY_MONEY_RANGE;
        auctionOffer = auctionOffer with { Money = gold > 0 ? money_type_e.gold : money_type_e.auction_diamond, Amount = amount };
        if (gold > 0 && auctionOffer.UnitPrice < m_server.Data.Config.auction_100gold_diamond_min)
            return ResultCode_e.AUCTION_PRICE_MIN;
        if (auctionOffer.UnitPrice > (gold > 0 ? m_server.Data.Config.auction_100gold_diamond_max : m_server.Data.Config.auction_100diamond_gold_max))
            return ResultCode_e.AUCTION_PRICE_MAX;
        return m_server.Wallet.Pay(seller, new Price(auctionOffer.Money, amount)) ? null : ResultCode_e.NOT_ENOUGH_MONEY;
    }

    static bool IsInUse(Character owner, Item item) =>
        owner.Equips.ContainsValue(item.Id) || item.IsLocked || item.LinkId != 0 || item.IsActivated || item.ExploreId != 0 || item.ExpireDate != 0
        || item.GuildId != 0 || item.Id == owner.PetId;

    internal ResultCode_e? Cancel(Character seller, long id)
    {
        AuctionOffer? auctionOffer = seller.Get<AuctionState>().Sales.Find(known => known.Id == id);
        if (auctionOffer?.StateAt(m_server.Now) != SellingState_e.Selling)
            return auctionOffer is null ? ResultCode_e.AUCTION_OTHER_PC_ITEM : ResultCode_e.AUCTION_CANCEL_ONLY_SELLING;
        StoreOffer(seller, auctionOffer.Id, auctionOffer with { State = SellingState_e.Cancelled });
        return null;
    }

    /// <summary>Buys an offer. Returns null for success or an error code, for example if another buyer was faster. After an error nothing is paid.</summary>
    internal ResultCode_e? Buy(Character buyer, cq_auction_buy request)
    {
        AuctionOffer? auctionOffer = Offers.Find(request.Auction_db_id);
        SavedEntity? seller = auctionOffer is null ? null : OwnerOf(auctionOffer.Seller);
        ResultCode_e? problem =
            auctionOffer is null || seller is null ? ResultCode_e.AUCTION_BUY_ALEADY
            : auctionOffer.Ends <= m_server.Now ? ResultCode_e.AUCTION_BUY_ONLY_SELLING
            : auctionOffer.Seller == buyer.Id ? ResultCode_e.AUCTION_OWN_ITEM
            : !HasPlace(buyer, auctionOffer) ? ResultCode_e.AUCTION_BUY_SLOT_MAX
            : null;
        if (problem is not null)
            return problem;
        int part = auctionOffer!.Item is not null ? 0 : auctionOffer.Money == money_type_e.gold ? request.Gold : request.Diamond;
        int price = auctionOffer.Item is not null ? auctionOffer.Price : IsPart(auctionOffer, part) ? auctionOffer.PriceOf(part) : 0;
        if (price < 1)
            return ResultCode_e.AUCTION_BUY_MONEY_RANGE;
        if (!m_server.Wallet.Pay(buyer, new Price(auctionOffer.PaidIn, price)))
            return ResultCode_e.NOT_ENOUGH_MONEY;
        StorePurchase(buyer, auctionOffer, part);
        HandOver(seller!, auctionOffer, part, price);
        if (m_server.PlayerOf(buyer)?.Avatar is { } avatar)
            m_server.ReportDeed(avatar, QuestCategory_e.BuyTrade, auctionOffer.Kind, 1);
        return null;
    }

    /// <summary>Records a sale and notifies the seller.</summary>
    internal void HandOver(SavedEntity seller, AuctionOffer auctionOffer, int part, int price)
    {
        AuctionOffer left = auctionOffer with
        {
            Sold = auctionOffer.Sold + part, Earned = auctionOffer.Earned + price, State = auctionOffer.Left == part ? SellingState_e.Sold
            : SellingState_e.Selling,
        };
        if (auctionOffer.Item is { } item && !Inventory.IsUpgraded(item))
            Prices.Note(auctionOffer.Kind, new(PersonOf(auctionOffer.Seller), auctionOffer.UnitPrice));
        // Sold offers of NPCs are deleted at once, since nobody collects their proceeds.
        StoreOffer(seller, auctionOffer.Id, left.State == SellingState_e.Sold && auctionOffer.Seller == 0 ? null : left);
        if (seller is Character character)
        {
            m_server.PlayerOf(character)?.Send(new sn_auction_sell
            {
                Item_meta_id = auctionOffer.Kind, Gold = auctionOffer.Money == money_type_e.gold ? part
                : 0, Diamond = auctionOffer.Money == money_type_e.auction_diamond ? part : 0,
            });
        }
    }

    /// <summary>Stores a purchase until the buyer collects it. Several purchases from one currency offer are added up.</summary>
    static void StorePurchase(Character buyer, AuctionOffer auctionOffer, int part)
    {
        List<AuctionPurchase> purchases = buyer.Get<AuctionState>().Purchases;
        int known = purchases.FindIndex(auctionPurchase => auctionPurchase.Sale.Id == auctionOffer.Id);
        if (known >= 0)
            purchases[known] = purchases[known] with { Money = purchases[known].Money + part };
        else
            purchases.Add(new(auctionOffer, part));
    }

    internal static bool IsPart(AuctionOffer auctionOffer, int part) =>
        AuctionPrices.IsPart(part, auctionOffer.Left, auctionOffer.Amount, auctionOffer.Price, gold: auctionOffer.Money == money_type_e.gold);

    bool HasPlace(Character buyer, AuctionOffer auctionOffer)
    {
        List<AuctionPurchase> purchases = buyer.Get<AuctionState>().Purchases;
        return purchases.Exists(auctionPurchase => auctionPurchase.Sale.Id == auctionOffer.Id)
            || purchases.Count(auctionPurchase => auctionPurchase.Money == 0 == auctionOffer.Item is not null) < m_server.Data.Config.auction_register_max_size;
    }

    /// <summary>
    /// Hands out a purchase, or the proceeds and the unsold rest of an offer. The amounts come from the saved data, not from the client's request.
    /// </summary>
    internal ResultCode_e? Receive(Character character, bool selling, long id) =>
        selling ? CollectProceeds(character, id) ? null : ResultCode_e.AUCTION_RECEIVE_STATE : CollectPurchase(character, id) ? null
            : ResultCode_e.AUCTION_BUYING_NOT_FOUND;

    bool CollectProceeds(Character seller, long id)
    {
        AuctionOffer? auctionOffer = seller.Get<AuctionState>().Sales.Find(known => known.Id == id);
        if (auctionOffer is null || auctionOffer.StateAt(m_server.Now) == SellingState_e.Selling)
            return false;
        StoreOffer(seller, id, null);
        if (auctionOffer.Item is { } item && auctionOffer.State != SellingState_e.Sold)
            m_server.Inventory.GiveBack(seller, item.Copy(item.Id, item.Count));
        if (auctionOffer.Left > 0)
            m_server.Wallet.Earn(seller, auctionOffer.Money, auctionOffer.Left);
        if (auctionOffer.Earned > 0)
            Pay(seller, auctionOffer.PaidIn, auctionOffer.Earned, money: auctionOffer.Item is null);
        return true;
    }

    bool CollectPurchase(Character buyer, long id)
    {
        List<AuctionPurchase> purchases = buyer.Get<AuctionState>().Purchases;
        AuctionPurchase? auctionPurchase = purchases.Find(known => known.Sale.Id == id);
        if (auctionPurchase is null)
            return false;
        purchases.Remove(auctionPurchase);
        if (auctionPurchase.Sale.Item is { } thing)
        {
            Item item = thing.Copy(thing.Id, thing.Count);
            item.TradeCount = (sbyte)Math.Min(sbyte.MaxValue, item.TradeCount + 1);
            m_server.Inventory.Give(buyer, item);
        }
        else
        {
            Pay(buyer, auctionPurchase.Sale.Money, auctionPurchase.Money, money: true);
        }
        return true;
    }

    /// <summary>Pays an amount to a character minus the fee.</summary>
    void Pay(Character to, money_type_e currency, int gross, bool money)
    {
        int net = Commission.Net(to, gross, money, m_server.Data, m_server.Now);
        m_server.Wallet.Earn(to, currency, net);
        CollectedFees till = m_server.Accounts.Realm.Get<CollectedFees>();
        till.Kept[currency] = till.Kept.GetValueOrDefault(currency) + gross - net;
    }

    /// <summary>Sells the character an additional slot for offers.</summary>
    internal ResultCode_e? Expand(Character character, bool money)
    {
        if (Places(character, money) >= m_server.Data.Config.auction_register_max_size)
            return ResultCode_e.AUCTION_REGISTER_MAX;
        if (!m_server.Wallet.Pay(character, new Price(money_type_e.diamond, m_server.Data.Config.auction_register_price)))
            return ResultCode_e.NOT_ENOUGH_MONEY;
        AuctionState stall = character.Get<AuctionState>();
        (stall.MoreThings, stall.MoreMoney) = (stall.MoreThings + (money ? 0 : 1), stall.MoreMoney + (money ? 1 : 0));
        return null;
    }

    int Places(Character character, bool money) =>
        m_server.Data.Config.auction_register_default_size + (money ? character.Get<AuctionState>().MoreMoney : character.Get<AuctionState>().MoreThings);

    internal (SyncVar Variable, int Value)[] Places(Character character) =>
        [(SyncVar.PC_MAX_AUCTION_ITEM, Places(character, money: false)), (SyncVar.PC_MAX_AUCTION_MONEY, Places(character, money: true))];
}
