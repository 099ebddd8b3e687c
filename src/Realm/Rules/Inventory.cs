using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Realm.Rules;

/// <summary>Adds and removes a character's items, and notifies the player's client. Items that don't fit into the inventory are mailed.</summary>
public sealed class Inventory(GameServer server)
{
    // Protects against invalid numbers: no reward in the tables gives nearly as many stacks.
    const int MaxStacks = 1000;

    public static long CountOf(Character character, int metaId)
    {
        long count = 0;
        foreach (Item item in character.Items)
            count += item.MetaId == metaId ? item.Count : 0;
        return count;
    }

    /// <summary>Gives new items of one type. They are added to the character's stacks first, then put into free slots. The rest is mailed.</summary>
    /// <exception cref="ArgumentOutOfRangeException">There is no such item, or the number is invalid.</exception>
    public void Give(Character character, int metaId, long count, GetItemPlace_e from = 0) => Give(character, metaId, count, from, isNew: true);

    /// <summary>Gives an item back that the character had before. It doesn't count as newly collected.</summary>
    public void GiveBack(Character character, Item item) => Give(character, item, 0, isNew: false);

    /// <summary>Gives stackable items back that the character had before. They don't count as newly collected.</summary>
    public void GiveBack(Character character, int metaId, long count, GetItemPlace_e from = 0) => Give(character, metaId, count, from, isNew: false);

    void Give(Character character, int metaId, long count, GetItemPlace_e from, bool isNew)
    {
        item_data row = server.Data.Find<item_data>(metaId) ?? throw new ArgumentOutOfRangeException(nameof(metaId), metaId, "There is no such item.");
        int size = Math.Max((short)1, row.StackCount);
        if (count < 0 || count / size > MaxStacks)
            throw new ArgumentOutOfRangeException(nameof(count), count, "Nobody gets so many at once.");
        List<Item> grown = [], left = [];
        long rest = count;
        if (size > 1)
        {
            foreach (Item stack in character.Items.FindAll(item => item.MetaId == metaId && item.Count < size))
                rest -= Fill(stack, size, rest, grown);
        }
        for (; rest > 0; rest -= Math.Min(size, rest))
        {
            Item stack = new() { Id = server.Accounts.NextId(), MetaId = metaId, Count = (int)Math.Min(size, rest) };
            (HasPlaceOfItsOwn(row) || HasRoom(character) ? grown : left).Add(stack);
            if (left.Count == 0)
                character.Items.Add(stack);
        }
        Tell(character, grown, from);
        // Mailed items count as collected when the player takes them. But if a quest needs them, they count now; otherwise a player with a full inventory would
        // collect in vain.
        bool isWanted = isNew && left.Count > 0 && server.PlayerOf(character)?.Avatar is not null
            && server.Get<Quests.QuestTracker>().Collects(character, metaId);
        long later = isWanted ? 0 : left.Sum(item => (long)item.Count);
        if (isNew && count > later)
            Achieve(character, metaId, count - later);
        Mail(character, left, isNew && !isWanted);
    }

    /// <summary>Gives an existing item with all its upgrades. It must not be in any other inventory.</summary>
    public void Give(Character character, Item item, GetItemPlace_e from = 0) => Give(character, item, from, isNew: true);

    void Give(Character character, Item item, GetItemPlace_e from, bool isNew)
    {
        int size = server.Data.Find<item_data>(item.MetaId)?.StackCount ?? 1;
        if (size > 1)
        {
            // Stackable items have no properties of their own besides their number.
            Give(character, item.MetaId, item.Count, from, isNew);
            return;
        }
        if (!HasPlaceOfItsOwn(server.Data.Find<item_data>(item.MetaId)) && !HasRoom(character))
        {
            Mail(character, [item], isNew);
            return;
        }
        character.Items.Add(item);
        Tell(character, [item], from);
        if (isNew)
            Achieve(character, item.MetaId, item.Count);
    }

    /// <summary>
    /// Removes items of one type from as many stacks as needed. Upgraded items are removed last. Returns false and removes nothing if the character has too
    /// few.
    /// </summary>
    public bool Take(Character character, int metaId, long count)
    {
        if (count < 0 || CountOf(character, metaId) < count)
            return false;
        foreach (Item stack in character.Items.FindAll(item => item.MetaId == metaId).OrderBy(IsUpgraded))
        {
            int taken = (int)Math.Min(stack.Count, count);
            if (taken > 0)
                Take(character, stack, taken);
            count -= taken;
        }
        return true;
    }

    /// <summary>
    /// Removes a part of a stack, or all of it, from the inventory. Returns that part as a separate item, which can be mailed, sold or dropped.
    /// </summary>
    /// <exception cref="ArgumentOutOfRangeException">The character doesn't have that many.</exception>
    public Item Take(Character character, Item item, int count)
    {
        if (count < 1 || count > item.Count || item.Bag != character.Items)
            throw new ArgumentOutOfRangeException(nameof(count), count, $"The character has not so many of item {item.Id}.");
        Player? player = server.PlayerOf(character);
        if (count < item.Count)
        {
            item.Count -= count;
            player?.Send(new sn_items_update { Items = [CharacterInfoBuilder.Info(item)] });
            return item.Copy(server.Accounts.NextId(), count);
        }
        // The stats of worn equipment include those of its socket item.
        bool countsForStats = character.Equips.ContainsValue(item.Id) || character.Equips.ContainsValue(item.LinkId);
        character.Items.Remove(item);
        // A socket item stays in the inventory when its equipment is removed, and equipment stays when its socket item is removed.
        if (character.Items.Find(item.LinkId) is { } partner)
        {
            partner.LinkId = 0;
            Update(character, partner);
        }
        item.LinkId = 0;
        foreach (int slot in character.Equips.Where(worn => worn.Value == item.Id).Select(worn => worn.Key).ToList())
            character.Equips.Remove(slot);
        player?.Send(new sn_items_remove { Items = [item.Id] });
        if (countsForStats && player?.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
        return item;
    }

    /// <summary>Sends changed items to the player's client.</summary>
    public void Update(Character character, params IEnumerable<Item> items) =>
        server.PlayerOf(character)?.Send(new sn_items_update { Items = [.. items.Select(CharacterInfoBuilder.Info)] });

    /// <summary>
    /// Whether there is room for all these items. Items need no slot if they fit onto existing stacks, or if they are of a type that isn't stored in slots.
    /// </summary>
    public bool HasRoomFor(Character character, params IEnumerable<(int Item, long Count)> things) =>
        HasRoom(character, things.GroupBy(thing => thing.Item).Sum(kind => PlacesFor(character, kind.Key, kind.Sum(thing => thing.Count))));

    /// <summary>
    /// Whether there is room for a reward that hasn't been rolled yet: for all guaranteed items, and for any random item that may be drawn. <paramref
    /// name="freed"/> is the number of slots that become free first, for example the slot of the opened box.
    /// </summary>
    public bool HasRoomForReward(Character character, int reward, int freed = 0)
    {
        ILookup<bool, (int Item, long Count)> things = RewardRolls.Possible(reward, character, server.Data)
            .ToLookup(thing => thing.IsSure, thing => (thing.Item, thing.Count));
        long sure = things[true].GroupBy(thing => thing.Item).Sum(kind => PlacesFor(character, kind.Key, kind.Sum(thing => thing.Count)));
        return HasRoom(character, sure + things[false].Select(thing => PlacesFor(character, thing.Item, thing.Count)).DefaultIfEmpty().Max() - freed);
    }

    /// <summary>Whether this many slots are free. For known items use <see cref="HasRoomFor"/>, which also considers stacks.</summary>
    public bool HasRoom(Character character, long places = 1) =>
        places < 1 || character.Items.Count(item => TakesPlace(character, item)) + places <= character.BagSize;

    long PlacesFor(Character character, int metaId, long count)
    {
        if (server.Data.Find<item_data>(metaId) is not { } row || HasPlaceOfItsOwn(row))
            return 0;
        int size = Math.Max((short)1, row.StackCount);
        long free = size == 1 ? 0 : character.Items.Where(item => item.MetaId == metaId).Sum(item => Math.Max(0L, size - item.Count));
        return (Math.Max(0, count - free) + size - 1) / size;
    }

    /// <summary>
    /// Whether an item takes an inventory slot. Worn equipment, fitted socket items, pets, vehicles and items of the type Piece don't; the client counts in the
    /// same way.
    /// </summary>
    bool TakesPlace(Character character, Item item) =>
        !character.Equips.ContainsValue(item.Id) && server.Data.Find<item_data>(item.MetaId) is var row && !HasPlaceOfItsOwn(row)
        && !(row?.Item_type == ItemType_e.SocketItem && item.LinkId != 0);

    static bool HasPlaceOfItsOwn(item_data? row) =>
        row?.Item_type is ItemType_e.Vehicle or ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat or ItemType_e.Piece;

    /// <summary>Whether the item has upgrades or was locked by the player.</summary>
    internal static bool IsUpgraded(Item item) =>
        item.ReinforceLevel > 0 || item.Transcend > 0 || item.Awaken != 0 || item.LinkId != 0 || item.Options.Count > 0 || item.IsLocked;

    static long Fill(Item stack, int size, long rest, List<Item> grown)
    {
        int added = (int)Math.Min(size - stack.Count, rest);
        if (added < 1)
            return 0;
        stack.Count += added;
        grown.Add(stack);
        return added;
    }

    void Tell(Character character, List<Item> items, GetItemPlace_e from)
    {
        if (items.Count > 0)
        {
            server.PlayerOf(character)?.Send(new sn_items_add
            {
                Items = [.. items.Select(CharacterInfoBuilder.Info)], Get_itemplace_type = from, Pet_effect = from == GetItemPlace_e.GetItemPlace_PetExploring,
            });
        }
    }

    void Achieve(Character character, int metaId, long count)
    {
        if (server.PlayerOf(character)?.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.Collect, metaId, (int)count);
    }

    void Mail(Character character, List<Item> items, bool isNew)
    {
        if (items.Count > 0)
            server.Mail.SendRest(character, items, isReturn: !isNew);
    }
}
