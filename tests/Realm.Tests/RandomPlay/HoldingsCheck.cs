using System.Runtime.InteropServices;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Crafts;
using Ardo.Realm.Fishing;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg;
using ardo_msg_auction;
using item_meta;
using money_meta;
using recipe_meta;
using seafishing_meta;

namespace Ardo.Tests;

/// <summary>
/// Knows all places where the money and the items of the players of a random game can be, so that nothing is lost or doubled. Requests may only move them,
/// unless <see cref="HoldingsRules"/> says otherwise.
/// </summary>
sealed class HoldingsCheck(RandomPlay play)
{
    const int Often = 25;

    /// <summary>Energy comes back by itself, and vehicles and their pieces turn into one another, so they aren't counted.</summary>
    static readonly money_type_e[] s_moving = [money_type_e.energy, money_type_e.vehicle_piece];

    static readonly money_type_e[] s_money = [.. Enum.GetValues<money_type_e>().Distinct().Where(Wallet.IsOfCharacters).Except(s_moving)];

    readonly HashSet<Id_e> m_requests = [];

    /// <summary>What the players must have got since the step began, because the realm has told them so.</summary>
    readonly Dictionary<(money_type_e Money, int Item), long> m_promised = [];

    Dictionary<(money_type_e Money, int Item), long> m_before = [];

    /// <summary>Counts what there is before a step.</summary>
    public void Begin()
    {
        m_requests.Clear();
        m_promised.Clear();
        m_before = play.Game.Read(Count);
    }

    /// <summary>Notes that somebody has sent this request, or that this has happened.</summary>
    public void Note(Id_e request) => m_requests.Add(request);

    /// <summary>Notes a reward that a player has been told about. It has to be there at the end of the step, wherever there was room for it.</summary>
    public void Promise(RewardGroup reward)
    {
        Add(money_type_e.diamond, 0, reward.Jewel);
        Add(money_type_e.gold, 0, reward.Gold);
        foreach (ItemInfo item in reward.Items.Where(item => IsCounted(item.Item_meta_id)))
            Add(money_type_e.item, item.Item_meta_id, item.Item_count);

        void Add(money_type_e money, int item, long count) => CollectionsMarshal.GetValueRefOrAddDefault(m_promised, (money, item), out _) += count;
    }

    /// <summary>
    /// Fails if there is more or less than before although no request since then may spend or earn it, or if a reward isn't there or was given twice.
    /// </summary>
    public void Check()
    {
        (HoldingKinds spent, HoldingKinds earned) = HoldingsRules.Of(m_requests);
        Dictionary<(money_type_e Money, int Item), long> now = CheckIsSame(spent, earned);
        foreach (((money_type_e money, int item), long promised) in m_promised)
        {
            long gained = now.GetValueOrDefault((money, item)) - m_before.GetValueOrDefault((money, item));
            bool isMissing = gained < promised && !spent.HasFlag(item == 0 ? HoldingKinds.Money : HoldingKinds.Items);
            if (isMissing || (gained > promised && money == money_type_e.diamond && HoldingsRules.ArePromised(m_requests)))
                throw new RandomFault("wrong reward", $"{gained} {money} {item} instead of {promised} after {Fact.Set(m_requests)}");
        }
        if (play.Log.Step % Often == 0)
            CheckIsSaved();
    }

    /// <summary>Fails if there is more or less than before. Returns what there is now.</summary>
    public Dictionary<(money_type_e Money, int Item), long> CheckIsSame(HoldingKinds spent = HoldingKinds.None, HoldingKinds earned = HoldingKinds.None)
    {
        Dictionary<(money_type_e Money, int Item), long> now = play.Game.Read(Count);
        List<string> changed = [];
        foreach ((money_type_e money, int item) in m_before.Keys.Union(now.Keys))
        {
            long gained = now.GetValueOrDefault((money, item)) - m_before.GetValueOrDefault((money, item));
            if (gained != 0 && !(gained > 0 ? earned : spent).HasFlag(item == 0 ? HoldingKinds.Money : HoldingKinds.Items))
                changed.Add($"{gained:+0;-0} {money} {item}");
        }
        if (changed.Count > 0)
            throw new RandomFault("changed holdings", $"{string.Join(", ", changed)} after {Fact.Set(m_requests)}");
        return now;
    }

    /// <summary>Fails if a crash would lose something.</summary>
    public void CheckIsSaved()
    {
        string[] unsaved = play.Game.Read(() => play.Game.Accounts.FindUnsaved().ToArray());
        if (unsaved.Length > 0)
            throw new RandomFault("unsaved", string.Join('\n', unsaved));
    }

    /// <exception cref="RandomFault">An item exists twice.</exception>
    Dictionary<(money_type_e Money, int Item), long> Count()
    {
        Dictionary<(money_type_e, int), long> all = [];
        HashSet<long> known = [];
        foreach (Item item in Items())
        {
            if (!known.Add(item.Id))
                throw new RandomFault("doubled item", $"{item.Id}");
            Add(money_type_e.item, item.Count, item.MetaId);
        }
        foreach (Character character in Characters())
        {
            foreach (money_type_e type in s_money)
                Add(type, Wallet.AmountOf(character, type));
            // What an order or a crop has taken is in it until it is collected.
            foreach (MakingOrder order in character.Get<MakingState>().Orders.Concat(character.Get<FarmState>().Crops.Values))
                play.Game.Data.Find<recipe_data>(order.Recipe)!.Need_item_list.ForEach(need => Add(money_type_e.item, need.Count, need.Item_meta_id));
            if (character.Get<SeaFishingState>() is { Out: { } trip } boat)
                Add(money_type_e.item, play.Game.Data.Find<seafishing_data>(trip.Recipe)!.Count_need_bait, boat.Bait);
        }
        foreach (AssetReward reward in Letters().SelectMany(letter => letter.Rewards))
            if (Rewards.Money.TryGetValue(reward.Type, out money_type_e type))
                Add(type, reward.Value);
        foreach (AuctionState stall in Stalls())
        {
            foreach (AuctionOffer offer in stall.Sales)
            {
                Add(offer.Money, offer.Left);
                // NPCs keep nothing of what they earn.
                Add(offer.PaidIn, offer.Seller == 0 ? 0 : offer.Earned);
            }
            foreach (AuctionPurchase purchase in stall.Purchases)
                Add(purchase.Sale.Money, purchase.Money);
        }
        foreach (Guild guild in play.Game.Accounts.OwnersOf<Guild>().Select(play.Game.Get<GuildRegistry>().Find).OfType<Guild>())
        {
            Add(money_type_e.guild_money_gold, guild.Gold);
            Add(money_type_e.guild_money_key, guild.Keys);
            Add(money_type_e.territory_war_token, guild.Stamps);
        }
        foreach (TerritoryBid bid in play.Game.Get<Territories>().State.Beacons.Values.SelectMany(territory => territory.Bids).Where(bid => bid.IsPaid))
            Add(money_type_e.guild_money_gold, bid.Money);
        foreach ((money_type_e type, long kept) in play.Game.Accounts.Realm.Get<CollectedFees>().Kept)
            Add(type, kept);
        return all;

        void Add(money_type_e money, long count, int item = 0)
        {
            if (count != 0 && IsCounted(item))
                CollectionsMarshal.GetValueRefOrAddDefault(all, (money, item), out _) += count;
        }
    }

    bool IsCounted(int item) => play.Game.Data.Find<item_data>(item)?.Item_type is not (ItemType_e.Vehicle or ItemType_e.Piece);

    IEnumerable<Account> Accounts() => play.Players.Select(player => player.Character.Account!);

    IEnumerable<Character> Characters() => Accounts().SelectMany(account => account.Characters);

    /// <summary>Returns the mails whose attachments can still be taken.</summary>
    IEnumerable<Letter> Letters() => Accounts().Cast<SavedEntity>().Concat(Characters()).SelectMany(owner => owner.Get<Inbox>().Letters)
        .Where(letter => !letter.IsRead && letter.ExpireDate > play.Game.Now.Ticks);

    /// <summary>Returns the offers and purchases of all players and of the NPCs.</summary>
    IEnumerable<AuctionState> Stalls() => Characters().Append(play.Game.Accounts.Realm).Select(owner => owner.Get<AuctionState>());

    IEnumerable<Item> Items() =>
    [
        .. Characters().SelectMany(character => character.Items),
        .. Letters().SelectMany(letter => letter.Items),
        .. Stalls().SelectMany(stall => stall.Sales.Where(offer => offer.State != SellingState_e.Sold).Concat(stall.Purchases.Select(bought => bought.Sale)))
            .Select(offer => offer.Item).OfType<Item>(),
        .. play.Game.Accounts.OwnersOf<GuildStorageState>().SelectMany(owner => play.Game.Accounts.Entity(owner).Get<GuildStorageState>().Items),
    ];
}
