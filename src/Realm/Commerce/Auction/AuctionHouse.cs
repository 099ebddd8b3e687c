using Ardo.Wire;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>
/// Players sell things and money to each other. Whatever is on offer lies with the house, so that nobody can spend it twice, and each
/// trade is a step of its own at the price that the house has written down.
/// </summary>
public sealed class AuctionHouse : IFeature
{
    internal static readonly TimeSpan Duration = TimeSpan.FromHours(48);

    const int FewSellers = 3;

    /// <summary>How far from what the town thinks a price may be driven: what is fair there is never refused.</summary>
    const double Swing = 1.5;

    readonly GameServer m_server;

    public AuctionHouse(GameServer server)
    {
        m_server = server;
        foreach (long id in server.Accounts.HoldersOf<AuctionStall>())
        {
            foreach (Sale sale in OwnerOf(id)?.Of<AuctionStall>().Sales ?? [])
                Book.Set(sale.Id, sale);
        }
        // Nobody can buy from who is gone.
        server.Accounts.Removing += gone => gone.Of<AuctionStall>().Sales.ForEach(sale => Book.Set(sale.Id, null));
    }

    internal SaleBook Book { get; } = new();

    public void Register(Handlers handlers)
    {
        // The desk takes the requests.
    }

    /// <summary>
    /// What a plain one of a kind goes for: what the middle one of its last sellers has got. Asking costs nothing and is no measure. Where few have
    /// sold any, the town's price counts; 0 while nobody knows one.
    /// </summary>
    internal double UsualPrice(item_data row)
    {
        double worth = AuctionSums.WorthOf(row, 1);
        double[] paid = [.. (Prices.Kinds.GetValueOrDefault(row.Meta_id) ?? []).Select(trade => trade.Price).Order()];
        if (paid.Length < FewSellers)
            return worth;
        double usual = paid[(paid.Length - 1) / 2];
        return worth > 0 ? Math.Clamp(usual, worth / Swing, worth * Swing) : usual;
    }

    PaidPrices Prices => m_server.Accounts.Realm.Of<PaidPrices>();

    long PersonOf(long seller) => OwnerOf(seller) is Character character ? Social.People.PersonOf(character) : seller;

    /// <summary>Puts an offer into the house, in place of what it was; null ends it.</summary>
    internal void Keep(Holder owner, long id, Sale? sale)
    {
        owner.Of<AuctionStall>().Replace(id, sale);
        Sale? before = Book.Set(id, sale);
        m_server.OnUndo(() => Book.Set(id, before));
    }

    /// <summary>Tells a character that enters a zone how much it may offer.</summary>
    internal void Prepare(Avatar avatar)
    {
        foreach ((SyncVar variable, int value) in Places(avatar.Character))
            avatar.Variables[variable] = value;
    }

    internal Holder? OwnerOf(long id) => id == 0 ? m_server.Accounts.Realm : m_server.Accounts.FindCharacter(id);

    /// <summary>Takes a thing or money in; gives back what speaks against it.</summary>
    internal ResultCode_e? Offer(Character seller, cq_auction_sell request)
    {
        Sale sale = new() { Id = m_server.Accounts.NextId(), Seller = seller.Id, Ends = m_server.Now + Duration, Price = request.Price };
        bool things = request.Item_db_id != 0;
        ResultCode_e? problem =
            seller.Of<AuctionStall>().Sales.Count(known => known.Item is not null == things) >= Places(seller, !things) ? ResultCode_e.AUCTION_REGISTER_MAX
            : request.Price < 1 ? ResultCode_e.AUCTION_PRICE_MIN
            : things ? Take(seller, request, ref sale) : Take(seller, request.Gold, request.Diamond, ref sale);
        if (problem is null)
            Keep(seller, sale.Id, sale);
        return problem;
    }

    /// <summary>Takes a thing out of the bag for an offer, unless something speaks against it.</summary>
    ResultCode_e? Take(Character seller, cq_auction_sell request, ref Sale sale)
    {
        Item? item = seller.Items.Find(request.Item_db_id);
        if (item is null || request.Count < 1 || request.Count > item.Count)
            return ResultCode_e.AUCTION_ITEM_NOT_FOUND;
        item_data? row = m_server.Data.Find<item_data>(item.MetaId);
        if ((new Ware(row, item.TradeCount, IsInUse(seller, item)).Problem
            ?? PriceBounds.Check((double)request.Price / request.Count, UsualPrice(row!), item, row!, m_server.Data)) is { } problem)
            return problem;
        sale = sale with { Item = m_server.Goods.Take(seller, item, request.Count) };
        return null;
    }

    /// <summary>Takes money out of the purse for an offer, unless something speaks against it.</summary>
    ResultCode_e? Take(Character seller, int gold, int diamonds, ref Sale sale)
    {
        int amount = Math.Max(gold, diamonds);
        if (Math.Min(gold, diamonds) != 0 || amount < AuctionSums.MoneyStep || amount % AuctionSums.MoneyStep != 0)
            return ResultCode_e.AUCTION_BUY_MONEY_RANGE;
        sale = sale with { Money = gold > 0 ? money_type_e.gold : money_type_e.auction_diamond, Amount = amount };
        if (gold > 0 && sale.UnitPrice < m_server.Data.Limits.AuctionGoldLeast)
            return ResultCode_e.AUCTION_PRICE_MIN;
        if (sale.UnitPrice > (gold > 0 ? m_server.Data.Limits.auction_100gold_diamond_max : m_server.Data.Limits.auction_100diamond_gold_max))
            return ResultCode_e.AUCTION_PRICE_MAX;
        return m_server.Purse.Pay(seller, new Price(sale.Money, amount)) ? null : ResultCode_e.NOT_ENOUGH_MONEY;
    }

    static bool IsInUse(Character owner, Item item) =>
        owner.Equips.ContainsValue(item.Id) || item.IsLocked || item.LinkId != 0 || item.IsActivated || item.ExploreId != 0 || item.ExpireDate != 0
        || item.GuildId != 0 || item.Id == owner.PetId;

    internal ResultCode_e? Cancel(Character seller, long id)
    {
        Sale? sale = seller.Of<AuctionStall>().Sales.Find(known => known.Id == id);
        if (sale?.StateAt(m_server.Now) != SellingState_e.Selling)
            return sale is null ? ResultCode_e.AUCTION_OTHER_PC_ITEM : ResultCode_e.AUCTION_CANCEL_ONLY_SELLING;
        Keep(seller, sale.Id, sale with { State = SellingState_e.Cancelled });
        return null;
    }

    /// <summary>Whoever comes first gets it; whoever was slower has paid nothing.</summary>
    internal ResultCode_e? Buy(Character buyer, cq_auction_buy request)
    {
        Sale? sale = Book.Find(request.Auction_db_id);
        Holder? seller = sale is null ? null : OwnerOf(sale.Seller);
        ResultCode_e? problem =
            sale is null || seller is null ? ResultCode_e.AUCTION_BUY_ALEADY
            : sale.Ends <= m_server.Now ? ResultCode_e.AUCTION_BUY_ONLY_SELLING
            : sale.Seller == buyer.Id ? ResultCode_e.AUCTION_OWN_ITEM
            : !HasPlace(buyer, sale) ? ResultCode_e.AUCTION_BUY_SLOT_MAX
            : null;
        if (problem is not null)
            return problem;
        int part = sale!.Item is not null ? 0 : sale.Money == money_type_e.gold ? request.Gold : request.Diamond;
        int price = sale.Item is not null ? sale.Price : IsPart(sale, part) ? sale.PriceOf(part) : 0;
        if (price < 1)
            return ResultCode_e.AUCTION_BUY_MONEY_RANGE;
        if (!m_server.Purse.Pay(buyer, new Price(sale.PaidIn, price)))
            return ResultCode_e.NOT_ENOUGH_MONEY;
        LayBy(buyer, sale, part);
        HandOver(seller!, sale, part, price);
        if (m_server.PlayerOf(buyer)?.Avatar is { } avatar)
            m_server.Achieve(avatar, QuestCategory_e.BuyTrade, sale.Kind, 1);
        return null;
    }

    /// <summary>Writes down what was sold of an offer, and tells who offered it.</summary>
    internal void HandOver(Holder seller, Sale sale, int part, int price)
    {
        Sale left = sale with
        {
            Sold = sale.Sold + part, Earned = sale.Earned + price, State = sale.Left == part ? SellingState_e.Sold : SellingState_e.Selling,
        };
        if (sale.Item is { } item && !Goods.HasWork(item))
            Prices.Note(sale.Kind, new(PersonOf(sale.Seller), sale.UnitPrice));
        // Townspeople keep no books.
        Keep(seller, sale.Id, left.State == SellingState_e.Sold && sale.Seller == 0 ? null : left);
        if (seller is Character character)
        {
            m_server.PlayerOf(character)?.Send(new sn_auction_sell
            {
                Item_meta_id = sale.Kind, Gold = sale.Money == money_type_e.gold ? part : 0, Diamond = sale.Money == money_type_e.auction_diamond ? part : 0,
            });
        }
    }

    /// <summary>What was bought lies in the house until the buyer takes it; more of the same money lies with the rest.</summary>
    static void LayBy(Character buyer, Sale sale, int part)
    {
        List<Bought> purchases = buyer.Of<AuctionStall>().Purchases;
        int known = purchases.FindIndex(bought => bought.Sale.Id == sale.Id);
        if (known >= 0)
            purchases[known] = purchases[known] with { Money = purchases[known].Money + part };
        else
            purchases.Add(new(sale, part));
    }

    internal static bool IsPart(Sale sale, int part) => AuctionSums.IsPart(part, sale.Left, sale.Amount, sale.Price, gold: sale.Money == money_type_e.gold);

    bool HasPlace(Character buyer, Sale sale)
    {
        List<Bought> purchases = buyer.Of<AuctionStall>().Purchases;
        return purchases.Exists(bought => bought.Sale.Id == sale.Id)
            || purchases.Count(bought => bought.Money == 0 == sale.Item is not null) < m_server.Data.Limits.auction_register_max_size;
    }

    /// <summary>Hands out what an offer or a purchase has left. What that is stands in the books, whatever amounts the game names.</summary>
    internal ResultCode_e? Receive(Character character, bool selling, long id) =>
        selling ? Settle(character, id) ? null : ResultCode_e.AUCTION_RECEIVE_STATE : TakeHome(character, id) ? null : ResultCode_e.AUCTION_BUYING_NOT_FOUND;

    bool Settle(Character seller, long id)
    {
        Sale? sale = seller.Of<AuctionStall>().Sales.Find(known => known.Id == id);
        if (sale is null || sale.StateAt(m_server.Now) == SellingState_e.Selling)
            return false;
        Keep(seller, id, null);
        if (sale.Item is { } item && sale.State != SellingState_e.Sold)
            m_server.Goods.GiveBack(seller, item.Copy(item.Id, item.Count));
        if (sale.Left > 0)
            m_server.Purse.Earn(seller, sale.Money, sale.Left);
        if (sale.Earned > 0)
            Pay(seller, sale.PaidIn, sale.Earned, money: sale.Item is null);
        return true;
    }

    bool TakeHome(Character buyer, long id)
    {
        List<Bought> purchases = buyer.Of<AuctionStall>().Purchases;
        Bought? bought = purchases.Find(known => known.Sale.Id == id);
        if (bought is null)
            return false;
        purchases.Remove(bought);
        if (bought.Sale.Item is { } thing)
        {
            Item item = thing.Copy(thing.Id, thing.Count);
            item.TradeCount = (sbyte)Math.Min(sbyte.MaxValue, item.TradeCount + 1);
            m_server.Goods.Give(buyer, item);
        }
        else
        {
            Pay(buyer, bought.Sale.Money, bought.Money, money: true);
        }
        return true;
    }

    /// <summary>Pays out what is left after the fee, which the house keeps.</summary>
    void Pay(Character to, money_type_e currency, int gross, bool money)
    {
        int net = Commission.Net(to, gross, money, m_server.Data, m_server.Now);
        m_server.Purse.Earn(to, currency, net);
        AuctionTill till = m_server.Accounts.Realm.Of<AuctionTill>();
        till.Kept[currency] = till.Kept.GetValueOrDefault(currency) + gross - net;
    }

    /// <summary>Sells one more place for offers.</summary>
    internal ResultCode_e? Expand(Character character, bool money)
    {
        if (Places(character, money) >= m_server.Data.Limits.auction_register_max_size)
            return ResultCode_e.AUCTION_REGISTER_MAX;
        if (!m_server.Purse.Pay(character, new Price(money_type_e.diamond, m_server.Data.Limits.auction_register_price)))
            return ResultCode_e.NOT_ENOUGH_MONEY;
        AuctionStall stall = character.Of<AuctionStall>();
        (stall.MoreThings, stall.MoreMoney) = (stall.MoreThings + (money ? 0 : 1), stall.MoreMoney + (money ? 1 : 0));
        return null;
    }

    int Places(Character character, bool money) =>
        m_server.Data.Limits.auction_register_default_size + (money ? character.Of<AuctionStall>().MoreMoney : character.Of<AuctionStall>().MoreThings);

    internal (SyncVar Variable, int Value)[] Places(Character character) =>
        [(SyncVar.PC_MAX_AUCTION_ITEM, Places(character, money: false)), (SyncVar.PC_MAX_AUCTION_MONEY, Places(character, money: true))];
}
