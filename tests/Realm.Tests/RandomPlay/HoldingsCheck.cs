using System.Runtime.InteropServices;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce.Auction;
using Ardo.Realm.Guilds;
using Ardo.Realm.Social;
using ardo_msg_auction;

namespace Ardo.Tests;

/// <summary>Counts all items and all money of the players of a random game, wherever they are, so that nothing is lost or doubled.</summary>
sealed class HoldingsCheck(RandomPlay play)
{
    Dictionary<string, long> m_before = [];

    /// <summary>Counts what there is before a step.</summary>
    public void Begin() => m_before = play.Game.Read(Count);

    /// <summary>Fails if an item exists twice.</summary>
    public void Check()
    {
        long[] twice = play.Game.Read(() => Items().GroupBy(item => item.Id).Where(same => same.Count() > 1).Select(same => same.Key).ToArray());
        if (twice.Length > 0)
            throw new RandomFault("doubled items", string.Join(", ", twice));
    }

    /// <summary>Fails if there is more or less than before.</summary>
    public void CheckIsSame()
    {
        Dictionary<string, long> now = play.Game.Read(Count);
        string[] changed = [.. m_before.Keys.Union(now.Keys).Where(what => m_before.GetValueOrDefault(what) != now.GetValueOrDefault(what))
            .Select(what => $"{what}: {m_before.GetValueOrDefault(what)} before, {now.GetValueOrDefault(what)} now")];
        if (changed.Length > 0)
            throw new RandomFault("changed holdings", string.Join(", ", changed));
    }

    Dictionary<string, long> Count()
    {
        Dictionary<string, long> all = [];
        foreach (Item item in Items())
            CollectionsMarshal.GetValueRefOrAddDefault(all, $"item {item.MetaId}", out _) += item.Count;
        all["gold"] = Characters().Sum(character => character.Gold);
        all["diamonds"] = Characters().Sum(character => (long)character.Diamond);
        return all;
    }

    IEnumerable<Character> Characters() => play.Players.SelectMany(player => play.Game.Accounts.Find(player.User)!.Characters);

    IEnumerable<Item> Items()
    {
        foreach (Character character in Characters())
        {
            foreach (Item item in character.Items)
                yield return item;
            foreach (Item item in character.Get<Inbox>().Letters.Where(letter => !letter.IsRead).SelectMany(letter => letter.Items))
                yield return item;
            AuctionState stall = character.Get<AuctionState>();
            foreach (AuctionOffer offer in stall.Sales.Where(offer => offer.State != SellingState_e.Sold).Concat(stall.Purchases.Select(bought => bought.Sale)))
                if (offer.Item is { } item)
                    yield return item;
        }
        foreach (long owner in play.Game.Accounts.OwnersOf<GuildStorageState>())
            foreach (Item item in play.Game.Accounts.Entity(owner).Get<GuildStorageState>().Items)
                yield return item;
    }
}
