/*
 * Runs a pet's trip from departure to reward and hands out the tickets that trips cost. Leave
 * takes the tickets and records the journey twice, in the character's PetExplorationState and as
 * ExploreId on the pet, so both have to be cleared together. No timer ends a journey: Return
 * compares its end with the current time when the client asks, clears both records and rolls the
 * finds. HandTickets runs on arrival and at the first tick of a day, and TicketDay keeps a second
 * call from having an effect.
 */
using Ardo.Realm.Quests;
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using pet_meta;
using petexplore_meta;
using zone_meta;

namespace Ardo.Realm.Companions;

/// <summary>
/// Sends pets on explorations, from which they return with items. Only the end time is stored, so explorations go on while the player is offline.
/// </summary>
public sealed class PetExplorations(GameServer server) : IFeature
{
    /// <summary>
    /// Explore_time is a reduction in parts of this number: 2,500 takes off a quarter of the time.
    /// </summary>
    const double Whole = 10_000;

    /// <summary>
    /// When the next day begins. The default value lies in the past, so the first tick after a
    /// start already runs the daily pass.
    /// </summary>
    DateTime m_dawn;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_pet_explore_list>((player, _) => player.Send(new sa_pet_explore_list
        {
            Making_item_list = [.. player.Session!.Character!.Get<PetExplorationState>().Out.Select(journey => journey.Info())],
            Time_diamond = server.Data.Config.Explore_complete_time_reddiamond,
        }));
        handlers.On<cq_pet_explore_add>(Leave);
        handlers.On<cq_pet_explore_get>(Return);
        server.Arrived += HandTickets;
        server.Ticked += OnNewDay;
        server.RewardHandlers[RewardType_e.explore_ticket] = (character, tickets, _) => server.Wallet.Earn(character, money_type_e.explore_ticket, tickets);
    }

    void Leave(Player player, cq_pet_explore_add request)
    {
        Character character = player.Session!.Character!;
        PetExplorationState journeys = character.Get<PetExplorationState>();
        Item? pet = character.Items.Find(request.Pet_db_id);
        petexplore_data? place = server.Data.Rows<petexplore_data>().Values.FirstOrDefault(row => row.Zone_meta_Id == request.Zone_meta_id);
        pet_explore? band = pet is null ? null : BandOf(pet);
        // The first case ensures that pet and place exist before later cases read them. The
        // payment comes last because it takes the tickets: a check after it could refuse a player
        // who has already paid.
        ResultCode_e? problem =
            PetGrowth.RowOf(pet, server.Data) is null || place is null || !IsOpen(character, place) ? ResultCode_e.PET_EXPLORE_NOT_FOUND
            : pet!.ExploreId != 0 ? ResultCode_e.PET_EXPLORING
            : journeys.Out.Exists(journey => journey.Place == place.Meta_id) ? ResultCode_e.PET_EXPLORE_ALREADY
            : pet.SubName.Length == 0 ? ResultCode_e.PET_EXPLORE_NEED_NAME
            : PetGrowth.PresentOf(character, server.Data) == pet ? ResultCode_e.PET_EXPLORE_EQUIP_PET
            : band is null ? ResultCode_e.PET_EXPLORE_NOT_ENOUGH_LEVEL
            : !server.Wallet.Pay(character, new Price(money_type_e.explore_ticket, place.Need_exploreTicket_count)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_pet_explore_add>(problem))
            return;
        long now = server.Now.Ticks;
        // With Explore_time 2,500 and Need_time 60, the trip takes (10,000 - 2,500) / 10,000 * 60
        // = 45 minutes. The minimum of 1 keeps a large reduction from moving the end to the start
        // or before it.
        double minutes = Math.Max(1, Math.Round((Whole - band!.Explore_time) / Whole * place!.Need_time));
        PetExploration journey = new(server.Accounts.NextId(), pet!.Id, place.Meta_id, now, now + TimeSpan.FromMinutes(minutes).Ticks);
        journeys.Out.Add(journey);
        // Marks the pet as away, so that it can't be sent again and PetGrowth.PresentOf doesn't
        // fall back to it as the active pet.
        pet.ExploreId = place.Meta_id;
        server.Inventory.Update(character, pet);
        player.Send(new sa_pet_explore_add { Item = journey.Info() });
    }

    void Return(Player player, cq_pet_explore_get request)
    {
        Character character = player.Session!.Character!;
        PetExplorationState journeys = character.Get<PetExplorationState>();
        PetExploration? journey = journeys.Out.Find(one => one.Id == request.Explore_db_id);
        TimeSpan left = new(Math.Max(0, (journey?.End ?? 0) - server.Now.Ticks));
        // Room is checked before the payment, so that a full inventory costs no diamonds. Only an
        // early return is paid for; once the time is up, Just makes no difference to the cost.
        ResultCode_e? problem =
            journey is null ? ResultCode_e.PET_EXPLORE_NOT_FOUND
            : left > TimeSpan.Zero && !request.Just ? ResultCode_e.PET_EXPLORE_INVALID_TIMING
            : !server.Inventory.HasRoom(character) ? ResultCode_e.PET_EXPLORE_NO_SPACE_INVENTORY
            : left > TimeSpan.Zero && !server.Wallet.Pay(character, Price.Diamond(PriceOf(left))) ? ResultCode_e.PET_EXPLORE_JUST_ERROR
            : null;
        if (player.Refuse<sa_pet_explore_get>(problem))
            return;
        journeys.Out.Remove(journey!);
        List<ItemInfo> finds = [];
        // If the pet's item is gone, the journey still ends, but without finds.
        if (character.Items.Find(journey!.Pet) is { } pet)
        {
            pet.ExploreId = 0;
            server.Inventory.Update(character, pet);
            finds = Finds(pet, journey);
        }
        player.Send(new sa_pet_explore_get { Explore_db_id = journey.Id, Just = request.Just, Making_items = finds });
        foreach (ItemInfo find in finds)
            server.Inventory.Give(character, find.Item_meta_id, find.Item_count, GetItemPlace_e.GetItemPlace_PetExploring);
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.Explore, journey.Place, 1);
    }

    long PriceOf(TimeSpan left) => Wire.SpeedUpPrice.PriceOf(left, server.Data.Config.Explore_complete_time_reddiamond);

    /// <summary>Returns the table entry for the pet's level, which defines how many items the pet finds; null if the level is too low.</summary>
    pet_explore? BandOf(Item pet) =>
        PetGrowth.RowOf(pet, server.Data)?.Pet_explores?.Find(band => band.Min_level <= PetGrowth.LevelOf(pet) && PetGrowth.LevelOf(pet) <= band.Max_level);

    /// <summary>Rolls the pet's finds from the items of the place, all with the same chance.</summary>
    List<ItemInfo> Finds(Item pet, PetExploration journey)
    {
        petexplore_data? place = server.Data.Find<petexplore_data>(journey.Place);
        bool digs = server.Data.Find<item_data>(pet.MetaId)?.Item_type == ItemType_e.PetDog;
        int[] things = [.. ((digs ? place?.Dog_reward_info : place?.Cat_reward_info) ?? []).Where(id => server.Data.Find<item_data>(id) is not null)];
        if (things.Length == 0 || BandOf(pet) is not { } band)
            return [];
        // The upper bound of Next is exclusive, hence the + 1: 2 to 4 finds come from Next(2, 5).
        // If the table's maximum is below its minimum, the inner Max makes the minimum the count.
        int count = server.Random.Next(band.Min_explore_count, Math.Max(band.Min_explore_count, band.Max_explore_count) + 1);
        // The draws are independent, so an item can come up repeatedly: 7, 9 and 7 become two of
        // item 7 and one of item 9.
        return [.. Enumerable.Range(0, count).Select(_ => things[server.Random.Next(things.Length)]).CountBy(id => id)
            .Select(find => new ItemInfo { Item_meta_id = find.Key, Item_count = find.Value })];
    }

    /// <summary>Whether the character may send pets to this place: only if its zone is open for the character.</summary>
    bool IsOpen(Character character, petexplore_data place) =>
        server.Data.Find<zone_data>(place.Zone_meta_Id) is { } zone && (zone.Restraint_quest_id == 0 || QuestLog.HasDone(character, zone.Restraint_quest_id));

    /// <summary>At the start of a new day, gives all online players their tickets.</summary>
    void OnNewDay()
    {
        if (server.Now < m_dawn)
            return;
        m_dawn = server.Calendar.Tomorrow;
        foreach (Player player in server.Players)
        {
            if (player.Avatar is { } avatar)
                HandTickets(avatar);
        }
    }

    /// <summary>Refills the exploration tickets once a day.</summary>
    void HandTickets(Avatar avatar)
    {
        PetExplorationState journeys = avatar.Character.Get<PetExplorationState>();
        DateTime today = server.Calendar.Today;
        if (journeys.TicketDay >= today)
            return;
        // Set even if nothing is missing, so that tickets spent later in the day aren't replaced.
        journeys.TicketDay = today;
        // Tops up to the daily number: with 5 a day, a character with 3 tickets gets 2, and one
        // with 8 keeps 8.
        long missing = server.Data.Config.pet.explore_tickets_a_day - Wallet.AmountOf(avatar.Character, money_type_e.explore_ticket);
        if (missing > 0)
            server.Wallet.Earn(avatar.Character, money_type_e.explore_ticket, missing);
    }
}
