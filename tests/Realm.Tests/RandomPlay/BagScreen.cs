/*
 * Keeps the inventory, equipment and variables of a random player as his client would know them,
 * and uses them for requests and for the comparison with the realm. Prepare equips the character
 * on the server, Enter takes over the complete state on entering, and from then on Take applies
 * the changes that the server reports. Any, Some, IsWorn and Find serve the other screens, which
 * choose goods here or have them supplied. Compare works out again what the client can derive,
 * such as the free places, and checks it against the realm's own rules.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using abilitygroup_meta;
using character_meta;
using item_meta;
using money_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The inventory, the equipment, the money and the stats. Other screens take from here what the player can use for something.</summary>
sealed class BagScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// The first two limit the number of finds at the beginning, from 40 to 179. Most limits the
    /// size of a single find.
    /// </summary>
    const int FewItems = 40, ManyItems = 180, FirstMoney = 100_000, Most = 60;

    /// <summary>
    /// Distinct is needed because several names of an enum can share one value, and GetValues
    /// returns that value for each of them.
    /// </summary>
    static readonly money_type_e[] s_money = [.. Enum.GetValues<money_type_e>().Distinct().Where(Wallet.IsOfCharacters)];

    /// <summary>Variables of the character that the client uses in this area.</summary>
    static readonly SyncVar[] s_variables =
    [
        SyncVar.PC_COMBAT_POWER, SyncVar.UNIT_MAXHP, SyncVar.UNIT_ATTACKPOWER, SyncVar.UNIT_DEFENSE, SyncVar.PC_MAX_INVENTORY_ITEM, SyncVar.PC_TRANSCEND_EXP,
        SyncVar.PC_PET_META_ID, SyncVar.PC_PET_ITEM_DB_ID2, SyncVar.PC_ACTIVE_VEHICLE_DB_ID2, SyncVar.PC_PREMIUMTICKET_META_ID, SyncVar.PC_MAX_AUCTION_ITEM,
        SyncVar.PC_MAX_AUCTION_MONEY, SyncVar.PC_MAX_ENERGY_ADD, SyncVar.UNIT_LEVEL, SyncVar.PC_SKILL_CURRENT_DECK, SyncVar.PC_SKILL_OPEN_DECK,
        SyncVar.PC_ROLE, SyncVar.PC_CHANGEJOB_META_ID, SyncVar.PC_EQUIP_SOULSKILL_META_ID,
    ];

    /// <summary>What the characters of a class can find, by type.</summary>
    static readonly Dictionary<JobType_e, item_data[][]> s_finds = [];

    /// <summary>
    /// Holds the last value received for each variable. Those never received count as 0.
    /// </summary>
    Dictionary<SyncVar, int> m_variables = [];
    /// <summary>
    /// Maps the slot to the database id of the item in it. One item can fill more than one slot,
    /// which is why CountPlaces counts distinct ids.
    /// </summary>
    Dictionary<int, long> m_worn = [];

    public ShownItems Items { get; } = new(player.Play.Game.Data);

    /// <summary>
    /// A request that finds no suitable item returns null, so nothing is sent in that turn.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(3, FindSomething),
        new(4, () => Equip(Any(ItemType_e.EquipNormal))),
        new(2, () => Equip(Any(ItemType_e.Plate, ItemType_e.SpecialPlate))),
        new(1, () => Any() is { } item ? new cq_item_lock { Item_dbid = item.Item_db_id, Is_lock = !item.Is_lock } : null),
        new(2, () => new cq_items_sell { Sell_items = Some(3, item => Items.RowOf(item).Sellable) }),
        new(3, () => Any(ItemType_e.UsePotion, ItemType_e.EnergyChargePotion, ItemType_e.ExpCommon, ItemType_e.recipe, ItemType_e.TitleTicket,
            ItemType_e.Premiumticket, ItemType_e.Find, ItemType_e.ExpCapSule, ItemType_e.Scroll, ItemType_e.UseEtc) is { } item
                ? new cq_item_use { Itemdbid = item.Item_db_id, Itemmetaid = item.Item_meta_id } : null),
        new(2, () => Any(ItemType_e.RandomBox) is { } box
            ? new cq_randombox_item_open { Item_db_id = box.Item_db_id, Open_count = Log.Random.Next(1, Math.Min(10, box.Item_count) + 1) } : null),
        new(1, () => new cq_autoconsume_regist { Auto_consume_item = new() { Item_meta_id = Any(ItemType_e.UsePotion)?.Item_meta_id ?? 0 } }),
        new(1, () => new cq_inventory_expansion { Type = inventory_expansion_type_e.item, Expansion_count = Log.Random.Next(1, 3) }),
        new(1, SwapWeapons),
    ];

    /// <summary>A variable of the character, as the client knows it.</summary>
    public int this[SyncVar variable] => m_variables.GetValueOrDefault(variable);

    /// <summary>Returns any of the shown items of these types, or of all types; null if there is none.</summary>
    public ItemInfo? Any(params ItemType_e[] types) => Any(item => types.Length == 0 || types.Contains(Items.RowOf(item).Item_type));

    /// <summary>
    /// Returns null if nothing matches. Callers have to check for it, as the shown items change
    /// with each message.
    /// </summary>
    public ItemInfo? Any(Func<ItemInfo, bool> which) => Log.Pick(Items.All.Where(which));

    /// <summary>Returns a few of the shown items with a number of each, as the client sends it for sales and food.</summary>
    public List<Material_Item_Info> Some(int kinds, Func<ItemInfo, bool> which) => [.. Enumerable.Range(0, kinds).Select(_ => Any(which)).OfType<ItemInfo>()
        .DistinctBy(item => item.Item_db_id)
        .Select(item => new Material_Item_Info { Itemdbid = item.Item_db_id, ItemCount = Log.Random.Next(1, item.Item_count + 1) })];

    public bool IsWorn(ItemInfo item) => m_worn.ContainsValue(item.Item_db_id);

    /// <summary>
    /// Works on the realm's character and not on the shown state, which Enter fills later. Energy
    /// is left out of the gifts of money.
    /// </summary>
    public override void Prepare(Character character)
    {
        foreach (money_type_e type in s_money.Where(type => type != money_type_e.energy))
            Play.Game.Wallet.Earn(character, type, FirstMoney);
        character.Get<Realm.Smelting.TranscendExperience>().Amount = FirstMoney;
        // Some begin with a full inventory.
        FindAnything(character, Log.Random.Next(FewItems, ManyItems));
    }

    /// <summary>
    /// Replaces all three parts of the state, so nothing from an earlier stay can remain.
    /// </summary>
    public override void Enter(CharacterInfo2 self)
    {
        Items.Begin(self.Items);
        m_worn = EquipSlots.Read(self.Equipinfo2);
        m_variables = WorldHost.Variables(self);
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_items_add added:
                added.Items.ForEach(Items.Insert);
                break;
            case sn_items_remove gone:
                gone.Items.ForEach(Items.Remove);
                break;
            case sn_items_update update:
                update.Items.ForEach(Items.Update);
                break;
            // An answer without equipment leaves the known one as it is.
            case sa_items_equip { Equipinfos: { } worn }:
                m_worn = EquipSlots.Read(worn);
                break;
            // This answer names no number, so one piece is taken off. For boxes the server tells
            // how many were opened.
            case sa_item_use used:
                Items.Use(used.Itemdbid, 1);
                break;
            case sa_randombox_item_open opened:
                Items.Use(opened.Item_db_id, opened.Open_count);
                break;
            case sn_item_activated map:
                Items.OpenMap(map.Item_dbid, map.Is_activated);
                break;
            // Updates for other units arrive as well and must not touch the player's own values. A
            // message holds only some of the variables, so they are merged into the known ones.
            case sn_zone_update_unit update when update.Unit_instant_id == Player.Unit:
                foreach ((SyncVar variable, int value) in BitMask.BitMaskOptimized(update.Sync_var_size, update.Sync_var_mask, update.Sync_var_values))
                    m_variables[variable] = value;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        yield return new("items", Items.Compare(character), "", Seconds: 0);
        // Takes the occupied places from the limit as the client does: with a limit of 200 and 150
        // places in use, 50 are free.
        int free = Math.Max(0, m_variables.GetValueOrDefault(SyncVar.PC_MAX_INVENTORY_ITEM) - CountPlaces());
        // Checks the number from both sides. In the example the realm must have room for 50 more
        // but not for 51, so a count that is too low is noticed just like one that is too high.
        bool isFree = Play.Game.Inventory.HasRoom(character, free) && !Play.Game.Inventory.HasRoom(character, free + 1);
        yield return new("free places", free, isFree ? free : "another number", Seconds: 0);
        yield return new("equipment", Fact.Set(m_worn), Fact.Set(character.Equips), Seconds: 0);
        foreach (SyncVar variable in s_variables)
            yield return new($"{variable}", m_variables.GetValueOrDefault(variable), avatar.Variables.GetValueOrDefault(variable), Seconds: 0);
        // The power is computed afresh here, so a change of equipment after which the server
        // didn't send the new value shows up.
        yield return new("power", m_variables.GetValueOrDefault(SyncVar.PC_COMBAT_POWER), Stats.Power(character, Play.Game.Data), Seconds: 0);
        // In some matches, all players are equally strong.
        abilitygroup_data strength = avatar.EqualizedStats ?? Stats.Of(character, Play.Game.Data);
        yield return new("stats", (this[SyncVar.UNIT_ATTACKPOWER], this[SyncVar.UNIT_DEFENSE], this[SyncVar.UNIT_MAXHP], this[SyncVar.UNIT_CRITICAL]),
            (strength.Attackpower, strength.Defense, strength.Maxhp, strength.Critical), Seconds: 0);
        Dictionary<SyncVar, int> money = [];
        // The wallet itself fills in which variables show money, so a new kind of money is
        // compared without a change here.
        Wallet.Show(character, money);
        foreach ((SyncVar variable, int amount) in money)
            yield return new($"{variable}", m_variables.GetValueOrDefault(variable), amount, Seconds: 0);
    }

    /// <summary>Usually gives the player what a request takes, so that it succeeds often enough.</summary>
    public void Find(params IEnumerable<(int Item, int Count)> things)
    {
        // Once in four times nothing is given, so that requests the player can't afford are tried
        // too.
        if (Log.OneIn(4))
            return;
        Play.Holdings.Note(Id_e.sn_items_add);
        Play.Game.Do(() =>
        {
            // Rows of the game data use 0 where no item is needed, so such entries are skipped.
            foreach ((int item, int count) in things.Where(thing => thing.Item != 0))
                Play.Game.Inventory.Give(Player.Character, item, count);
        });
    }

    /// <summary>Counts the occupied places as the client does.</summary>
    int CountPlaces() => Items.All.Count(item => Items.RowOf(item).Item_type is not (ItemType_e.Vehicle or ItemType_e.PetBaby or ItemType_e.PetDog
        or ItemType_e.PetCat or ItemType_e.Piece) && !(Items.RowOf(item).Item_type == ItemType_e.SocketItem && item.Link_item_db_id != 0))
        - m_worn.Values.Distinct().Count();

    /// <summary>
    /// Changes the realm directly and sends no request, hence the null. The client learns of the
    /// finds only through the messages that follow.
    /// </summary>
    Record? FindSomething()
    {
        Log.Note($"=== {Player.User} finds something");
        Play.Holdings.Note(Id_e.sn_items_add);
        Play.Game.Do(() => FindAnything(Player.Character, Log.Random.Next(1, 5)));
        return null;
    }

    void FindAnything(Character character, int count)
    {
        JobType_e job = Play.Game.Data.Find<character_data>(character.MetaId)!.JobType;
        // The table is built once for each class and shared by all players. It holds released
        // items that the class can use, without quest items and love letters, grouped by type.
        // Sorting by id first keeps the order stable, so the same random numbers lead to the same
        // items.
        if (!s_finds.TryGetValue(job, out item_data[][]? finds))
            s_finds[job] = finds = [.. Play.Game.Data.Rows<item_data>().Values.OrderBy(row => row.Meta_id).Where(row => row.Milestone < Milestone.M999
                && row.Item_type is not (ItemType_e.Quest or ItemType_e.love_letter) && (row.JobType is 0 or JobType_e.All || row.JobType == job))
                .GroupBy(row => row.Item_type).Select(type => type.ToArray())];
        for (int i = 0; i < count; i++)
        {
            // Picks a type first and then an item of it. A type with three items therefore turns
            // up as often as one with three hundred.
            item_data row = Log.Pick(Log.Pick(finds)!)!;
            // A stack of up to 999 gives 1 to 60 pieces, one of up to 20 gives 1 to 20. What can't
            // be stacked comes singly.
            Play.Game.Inventory.Give(character, row.Meta_id, row.StackCount > 1 ? Log.Random.Next(1, Math.Min(Most, (int)row.StackCount) + 1) : 1);
        }
    }

    /// <summary>Swaps the weapons, which the client does by itself, but not while it waits for an answer.</summary>
    cn_item_swapmainweapon? SwapWeapons()
    {
        // Both hands have to be filled. While a request is open the swap has to wait, because an
        // answer with the equipment from before would overwrite the swapped slots.
        if (!m_worn.TryGetValue((int)EquipSlot_e.Weapon1, out long main) || !m_worn.TryGetValue((int)EquipSlot_e.Weapon2, out long second) || Player.HasSent)
            return null;
        (m_worn[(int)EquipSlot_e.Weapon1], m_worn[(int)EquipSlot_e.Weapon2]) = (second, main);
        // The slots above are already swapped at this point, since Take handles no answer to this
        // message.
        return new();
    }

    /// <summary>Puts an item on or, if it is worn, takes it off. The client always sends the whole equipment.</summary>
    cq_items_equip? Equip(ItemInfo? item)
    {
        if (item is null)
            return null;
        // The wish is a copy. The known equipment changes only when the server's answer arrives,
        // so a refusal needs no undoing.
        Dictionary<int, long> wish = new(m_worn);
        // A worn item is taken out of the first slot that holds it. Any other item goes into a
        // random slot that fits, and whatever was there drops out of the wish.
        if (IsWorn(item))
            wish.Remove(wish.First(worn => worn.Value == item.Item_db_id).Key);
        else
            wish[Log.Pick(Enumerable.Range(1, (int)EquipSlot_e.EndPlate).Where(slot => EquipSlots.Fits(slot, Items.RowOf(item))))] = item.Item_db_id;
        return new() { Equipinfos = EquipSlots.Info(wish), Auto_change_socket = Log.OneIn(2), Auto_relocate = Log.OneIn(2) };
    }
}
