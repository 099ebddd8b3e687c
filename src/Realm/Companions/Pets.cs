/*
 * Serves five pet requests from clients and reacts to two kinds of deeds that the server reports.
 * Each request handler looks up the pet, works out a single result code in a chain where the first
 * failing check wins, leaves if Refuse takes that code, and only then changes anything. Naming and
 * calling a pet meet in Activate, which stores the active pet, publishes it to the zone and
 * recalculates stats. Deeds arrive through OnDeed, which refreshes stats for a collected dog or
 * cat and sometimes lets the active pet find an extra item. Levels and rows of pets come from
 * PetGrowth, and the buffs from PetBuffs.
 */
using Ardo.Wire;
using ardo_msg_inventory;
using gimmick_meta;
using item_meta;
using petbaby_meta;
using reward_meta;
using unit_meta;

namespace Ardo.Realm.Companions;

/// <summary>Pets: naming, feeding, growing up, selecting the active pet, and the help that it gives when gathering.</summary>
public sealed class Pets(GameServer server) : IFeature
{
    /// <summary>
    /// Gesture indexes run from 0 to one less than this, so 0, 1 and 2 are accepted.
    /// </summary>
    const int Tricks = 3;

    /// <summary>Chance that the pet finds an additional item when its owner gathers something.</summary>
    const double Help = 0.25;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_pet_naming>(Name);
        handlers.On<cq_pet_equip>(Call);
        handlers.On<cq_pet_grow>(Feed);
        handlers.On<cq_pet_upgrade>(GrowUp);
        handlers.OnContact<cq_pet_gesture>(Show);
        server.DeedReported += (avatar, deed, id, _) => OnDeed(avatar, deed, id);
    }

    /// <summary>Sets the variables for the active pet when a character enters a zone.</summary>
    public static void Prepare(Avatar avatar, GameData data)
    {
        // Without a present pet both variables become 0. Name relies on that 0 in PC_PET_META_ID
        // to tell that no pet is active yet.
        Item? pet = PetGrowth.PresentOf(avatar.Character, data);
        avatar.Set64(SyncVar.PC_PET_ITEM_DB_ID1, pet?.Id ?? 0);
        avatar.Variables[SyncVar.PC_PET_META_ID] = PetGrowth.RowOf(pet, data)?.Meta_id ?? 0;
    }

    /// <summary>
    /// Searches only the player's own items, so an ID from a request can't reach a pet of somebody
    /// else. The player must have a session with a character; callers treat a null result as an
    /// error.
    /// </summary>
    static Item? Find(Player player, long id) => player.Session!.Character!.Items.Find(id);

    void Name(Player player, cq_pet_naming request)
    {
        RealmConfig realmConfig = server.Data.Config;
        string name = request.Item_sub_name ?? "";
        Price ticket = Price.Of(realmConfig.pet.pet_name_change_item, realmConfig.pet.pet_name_change_need_item_count);
        Item? pet = Find(player, request.Pet_item_db_id);
        // Paying comes last, so a name that is refused for another reason costs no tickets. A pet
        // without a name skips the payment, which makes its first name free. The later checks may
        // use pet! because the first one has ruled out a pet without a row.
        ResultCode_e? problem =
            PetGrowth.RowOf(pet, server.Data) is null ? ResultCode_e.PET_NAMING_ERROR
            : !NameRules.IsValid(name, realmConfig.pet_name_length_min, realmConfig.pet_name_length_max) ? ResultCode_e.PET_NAMING_NAME_LENGTH_WRONG
            : pet!.SubName == name ? ResultCode_e.PET_NAMING_NAME_DUP_ERROR
            : pet.SubName.Length > 0 && !server.Wallet.Pay(player.Session!.Character!, ticket) ? ResultCode_e.ITEM_NOT_ENOUGH_FOR_PET_NAME_CHANGE
            : null;
        if (player.Refuse<sa_pet_naming>(problem))
            return;
        // The name has to be set before InfoOf builds the answer, or the client would be shown the
        // old one.
        pet!.SubName = name;
        // The first pet with a name accompanies its owner at once.
        if (player.Avatar is { } avatar && avatar.Variables.GetValueOrDefault(SyncVar.PC_PET_META_ID) == 0)
            Activate(avatar, pet);
        player.Send(new sa_pet_naming { Pet_item_info = InfoOf(pet) });
    }

    void Call(Player player, cq_pet_equip request)
    {
        Item? pet = Find(player, request.Pet_item_db_id);
        // A pet can be called only while its owner has an avatar, and only once it has a name and
        // isn't exploring, that is, while its ExploreId is 0.
        ResultCode_e? problem =
            player.Avatar is null || PetGrowth.RowOf(pet, server.Data) is null ? ResultCode_e.PET_EQUIP_ERROR
            : pet!.SubName.Length == 0 ? ResultCode_e.PET_EQUIP_PET_NAME_EMPTY
            : pet.ExploreId != 0 ? ResultCode_e.PET_EXPLORING
            : null;
        if (player.Refuse<sa_pet_equip>(problem))
            return;
        // The buff belongs to the pet that was active before, so it ends.
        PetBuffs cheers = server.Get<PetBuffs>();
        // Must run before Activate, which overwrites the character's PetId. Calling the pet that
        // is already present keeps its buff.
        if (PetGrowth.PresentOf(player.Avatar!.Character, server.Data) != pet && cheers.Of(player.Avatar.Character) != 0)
            cheers.End(player.Avatar);
        Activate(player.Avatar!, pet!);
        player.Send(new sa_pet_equip { Pet_item_db_id = pet!.Id });
        server.ReportDeed(player.Avatar!, QuestCategory_e.EquipPet, pet.MetaId, 1);
    }

    /// <summary>Lets a pet accompany its owner.</summary>
    public void Activate(Avatar avatar, Item pet)
    {
        // The pet must have a row, since its Meta_id is read below without a check; Name and Call
        // make sure of it first.
        avatar.Character.PetId = pet.Id;
        // The variables hold 32 bits each, so the 64-bit ID is split: the upper half goes into the
        // first and the lower half into the second. An ID of 4294967301, for example, becomes 1
        // and 5.
        avatar.Zone.SetVariables(avatar, (SyncVar.PC_PET_ITEM_DB_ID1, (int)(pet.Id >> 32)), (SyncVar.PC_PET_ITEM_DB_ID2, (int)pet.Id),
            (SyncVar.PC_PET_META_ID, PetGrowth.RowOf(pet, server.Data)!.Meta_id));
        Stats.Update(avatar, server.Data);
    }

    void Feed(Player player, cq_pet_grow request)
    {
        Character character = player.Session!.Character!;
        Item? pet = Find(player, request.Pet_item_db_id);
        CompanionFood? companionFood = CompanionFood.Of(character, request.Materials, Extra_Type_e.Pet_AddExp, server.Data);
        // A pet that has all the experience its kind can hold may still be fed if the food brings
        // a mood, because the buff is then worth having. Food without a mood is refused for it, so
        // nothing is eaten in vain.
        ResultCode_e? problem =
            PetGrowth.RowOf(pet, server.Data) is not { } kind ? ResultCode_e.PET_GROW_ERROR
            : companionFood is null ? ResultCode_e.PET_GROW_MATERIAL
            : pet!.Exp >= PetGrowth.MostOf(kind) && companionFood.Mood == 0 ? ResultCode_e.PET_GROW_ERROR
            : null;
        if (player.Refuse<sa_pet_grow>(problem))
            return;
        // Kept from before Learn, to see below whether and by how much the level has risen.
        int level = PetGrowth.LevelOf(pet!);
        PetGrowth.Learn(pet!, PetGrowth.RowOf(pet, server.Data)!, companionFood!.Experience);
        // Sent before the food is removed, because the client looks it up in its inventory.
        player.Send(new sa_pet_grow { Pet_item_info = InfoOf(pet!), Materials = companionFood.Wishes });
        companionFood.Eat(character, server.Inventory);
        // Without an avatar the pet keeps the experience and the food is gone, but there is nobody
        // to receive a buff, new stats or credit for the deed.
        if (player.Avatar is not { } avatar)
            return;
        if (companionFood.Mood != 0)
            server.Get<PetBuffs>().Apply(avatar, companionFood.Mood);
        if (PetGrowth.LevelOf(pet!) == level)
            return;
        Stats.Update(avatar, server.Data);
        // Reports the number of levels gained rather than the number of meals: a pet that goes
        // from level 3 to 5 counts as 2.
        server.ReportDeed(avatar, QuestCategory_e.EnchantPet, pet!.MetaId, PetGrowth.LevelOf(pet) - level);
    }

    /// <summary>Turns a baby pet into a random adult pet or, in a few cases, into an ordinary item.</summary>
    void GrowUp(Player player, cq_pet_upgrade request)
    {
        Character character = player.Session!.Character!;
        Item? young = Find(player, request.Petbaby_item_db_id);
        // The item must be of type PetBaby; its Extra_value is then the key of the row that lists
        // what it can become. A missing item or another type leaves the row null, which is refused
        // below.
        petbaby_data? row = server.Data.Find<item_data>(young?.MetaId ?? 0) is { Item_type: ItemType_e.PetBaby } item
            ? server.Data.Find<petbaby_data>(item.Extra_value) : null;
        // Results whose item isn't in the game data weigh 0, so a baby isn't traded for an item
        // that doesn't exist. The draw happens before the checks, hence the empty list for a
        // missing row.
        upgrade_pet_list? lot = WeightedChoice.Draw(row?.Upgrade_pet_lists ?? [],
            one => server.Data.Find<item_data>(one.Result_item_meta_id) is null ? 0 : one.Rate, server.Random);
        // The cost is paid only once there is a valid row and a drawn result, so those two
        // refusals are free.
        ResultCode_e? problem =
            row is null ? ResultCode_e.PET_UPGRADE_PETBABY
            : lot is null ? ResultCode_e.PET_UPGRADE_PET_LIST
            : !server.Wallet.Pay(character, Price.Of(row.Upgrade_cost_id, row.Upgrade_cost_count)) ? ResultCode_e.PET_UPGRADE_ERROR
            : null;
        if (player.Refuse<sa_pet_upgrade>(problem))
            return;
        // The adult is a new item with its own ID. Nothing is copied from the baby, neither its
        // name nor its experience.
        server.Inventory.Take(character, young!, 1);
        Item grown = new() { Id = server.Accounts.NextId(), MetaId = lot!.Result_item_meta_id };
        server.Inventory.Give(character, grown);
        player.Send(new sa_pet_upgrade { Pet_item_info = InfoOf(grown) });
    }

    void Show(Player player, cq_pet_gesture request)
    {
        Item? pet = player.Avatar is { } owner ? PetGrowth.PresentOf(owner.Character, server.Data) : null;
        // Having no present pet is refused with the same code as a pet whose level is too low for
        // gestures.
        ResultCode_e? problem =
            PetGrowth.RowOf(pet, server.Data) is not { } row || PetGrowth.LevelOf(pet!) < row.Gesture_openLevel ? ResultCode_e.PET_GESTURE_OPEN_LEVEL
            : request.Gesture_index is < 0 or >= Tricks ? ResultCode_e.PET_GESTURE_INDEX
            : null;
        if (player.Refuse<sa_pet_gesture>(problem))
            return;
        player.Send(new sa_pet_gesture());
        Avatar avatar = player.Avatar!;
        avatar.Zone.Broadcast(avatar, new sn_pet_gesture { Pc_instant_id = avatar.Id, Gesture_index = request.Gesture_index }, true);
    }

    void OnDeed(Avatar avatar, QuestCategory_e deed, int id)
    {
        // The meaning of the ID depends on the deed: an item for Collect, a unit for Active. The
        // chance is rolled before the pet is looked at, so a suitable pet helps in about one of
        // four cases and an unsuitable one not at all.
        if (deed == QuestCategory_e.Collect && server.Data.Find<item_data>(id)?.Item_type is ItemType_e.PetDog or ItemType_e.PetCat)
            // The new pet adds to the total level of all pets, which gives a bonus.
            Stats.Update(avatar, server.Data);
        else if (deed == QuestCategory_e.Active && server.Data.Find<unit_data>(id) is { } place && server.Random.NextDouble() < Help)
            Find(avatar, place);
    }

    /// <summary>Gives an additional item if the pet suits the resource: cats for plants, dogs for ore.</summary>
    void Find(Avatar avatar, unit_data place)
    {
        // The unit's Unit_ex_meta_id leads to the gimmick, whose type tells plants from ore.
        GimmickType_e kind = server.Data.Find<gimmick_data>(place.Unit_ex_meta_id)?.Type ?? 0;
        ItemType_e pet = server.Data.Find<item_data>(PetGrowth.PresentOf(avatar.Character, server.Data)?.MetaId ?? 0)?.Item_type ?? 0;
        if ((kind, pet) is not ((GimmickType_e.Sampling, ItemType_e.PetCat) or (GimmickType_e.Mining, ItemType_e.PetDog)))
            return;
        // Only the first item among the rewards of the place is given, and exactly one of it.
        // Places whose rewards contain no item give nothing extra.
        List<reward_type_value>? finds = server.Data.Find<reward_data>(place.Reward_meta_id)?.Reward_type_value_list;
        if (finds?.Find(prize => prize.Type == RewardType_e.item_meta_id) is { } find)
            server.Inventory.Give(avatar.Character, find.Value, 1, ardo_msg_define.GetItemPlace_e.GetItemPlace_PetExploring);
    }

    /// <summary>Returns the item data of a pet for the client, with a level that starts at 1.</summary>
    internal static ItemInfo InfoOf(Item pet)
    {
        ItemInfo info = CharacterInfoBuilder.Info(pet);
        info.Item_reinforce_level = PetGrowth.LevelOf(pet);
        return info;
    }
}
