/*
 * Keeps count of the costumes a character owns, lets the player wear them and sit on chairs, and
 * works out how the character looks. Store is where copies are added, and Give adds a notification
 * to it. Wear replaces the whole outfit after checking it with CostumeSlots, then refreshes stats
 * and shows the new look to others. Sit accepts only the chair that is currently worn, so a chair
 * has to go through Wear first.
 */
using Ardo.Wire;
using ardo_msg_inventory;
using costume_meta;
using item_meta;

namespace Ardo.Realm.Costumes;

/// <summary>The costumes that characters own and wear, and the chairs that they sit on.</summary>
public sealed class CostumeInventory(GameServer server) : IFeature
{
    /// <summary>
    /// The chair's slot as an int, because Worn has int keys.
    /// </summary>
    const int Chair = (int)costume_equip_index_e.COSTUME_CHAIR_INDEX;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_costume_list>((player, _) => List(player));
        handlers.On<cq_costume_equip>(Wear);
        handlers.On<cq_costume_chair_sit>(Sit);
        server.RewardHandlers[RewardType_e.costume_meta_id] = (character, costume, _) => Give(character, costume);
    }

    /// <summary>Adds costumes and notifies the client, which offers to put them on.</summary>
    public void Give(Character character, params IReadOnlyCollection<int> costumes)
    {
        // The costumes are stored even if the character has no connected player; only the message
        // is left out.
        Store(character, costumes);
        server.PlayerOf(character)?.Send(new sn_costume_add { Add_costume_meta_ids = [.. costumes] });
    }

    /// <summary>Adds costumes without a notification, for callers that send their own message.</summary>
    internal void Store(Character character, IReadOnlyCollection<int> costumes)
    {
        CostumeState costumeState = character.Get<CostumeState>();
        foreach (int costume in costumes)
        {
            // An unknown id must not get into Owned, because other code looks up the table row of
            // an owned costume and expects to find it.
            if (server.Data.Find<costume_data>(costume) is null)
                throw new ArgumentOutOfRangeException(nameof(costumes), costume, "There are no such clothes.");
            // Owned counts copies, so an id that appears twice in the list adds 2. Extra copies
            // are what extraction can use up.
            costumeState.Owned[costume] = costumeState.Owned.GetValueOrDefault(costume) + 1;
        }
        server.Get<CostumeCollections>().See(character, costumes);
        // The number of different costumes gives a stat bonus.
        if (server.PlayerOf(character)?.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    /// <summary>Returns the worn costumes for the owner's client and for players who inspect the character.</summary>
    public static costume_equip_Info Info(Character character)
    {
        CostumeState costumeState = character.Get<CostumeState>();
        // The message gets its own copy of the worn costumes, so later changes to the outfit don't
        // alter it.
        return new() { Costume_equips = new(costumeState.Worn), Disabled_helmet = costumeState.HidesHat, Disabled_all_costume = costumeState.HidesAll };
    }

    /// <summary>Replaces the visible equipment by costumes.</summary>
    public static sn_items_equip ApplyCostumes(sn_items_equip seen, Character character, GameData data)
    {
        // Changes the message passed in and returns the same object. The hidden hat is handled
        // before HidesAll is tested, so it also applies when costumes are hidden.
        CostumeState costumeState = character.Get<CostumeState>();
        if (costumeState.HidesHat)
            seen.Equip_helmet = character.DefaultEquips.Find(item => data.Find<item_data>(item)?.Equip_type == EquipType_e.Helmet);
        if (costumeState.HidesAll)
            return seen;
        foreach ((int slot, int costume) in costumeState.Worn)
        {
            if (data.Find<costume_data>(costume) is not { } row)
                continue;
            // A chair has no case because it isn't part of the visible equipment. Slots without a
            // costume keep the look of the real item.
            switch ((costume_equip_index_e)slot)
            {
                case costume_equip_index_e.COSTUME_HELMET_INDEX when !costumeState.HidesHat: seen.Equip_helmet = row.Item_meta_helmet_id; break;
                case costume_equip_index_e.COSTUME_ARMOUR_INDEX: seen.Equip_armour = row.Item_meta_armour_id; break;
                case costume_equip_index_e.COSTUME_SHOES_INDEX: seen.Equip_shoes = row.Item_meta_shoes_id; break;
                case costume_equip_index_e.COSTUME_WING_INDEX: seen.Equip_wing = row.Item_meta_wing_id; break;
                case costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 or costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2:
                    Disguise(seen, row, data);
                    break;
            }
            // Both full costume types cover the helmet and shoes, so these are cleared.
            // GoesTogether lets no other costume into a covered slot, so the order of the worn
            // costumes doesn't matter here.
            if (CostumeSlots.Covered(row.Type).Any())
                (seen.Equip_helmet, seen.Equip_shoes) = (0, 0);
        }
        return seen;
    }

    /// <summary>Changes the look of the weapon, if the costume weapon is of the same type.</summary>
    static void Disguise(sn_items_equip seen, costume_data row, GameData data)
    {
        // The second weapon id counts only if the first is 0. Extra_value tells the weapon type:
        // if it differs from that of the equipped weapon, the real weapon stays visible.
        int look = row.Item_meta_weapon_id != 0 ? row.Item_meta_weapon_id : row.Item_meta_weapon_id2;
        if (data.Find<item_data>(look)?.Extra_value == data.Find<item_data>(seen.Equip_weapon)?.Extra_value)
            seen.Equip_weapon = look;
    }

    static void List(Player player)
    {
        CostumeState costumeState = player.Session!.Character!.Get<CostumeState>();
        player.Send(new sa_costume_list { Costumes = new(costumeState.Owned), Costume_gacha_flag = true });
    }

    void Wear(Player player, cq_costume_equip request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        Dictionary<int, int> wish = request.Equip_info?.Costume_equips ?? [];
        // The request holds the complete outfit, not a change to it. An empty one passes all
        // checks and takes everything off, but a missing Equip_info is refused. GoesTogether ties
        // each costume to its one slot, so none can be worn twice; SpareOf relies on this when it
        // subtracts a single worn copy.
        bool good = request.Equip_info is { System_costume_meta_id: 0 } && wish.Values.All(costumeState.Owned.ContainsKey)
            && CostumeSlots.GoesTogether(wish, character, server.Data);
        if (!good)
        {
            player.Refuse<sa_costume_equip>(ResultCode_e.ITEM_NOT_EQUIP);
            return;
        }
        (costumeState.Worn, costumeState.HidesHat, costumeState.HidesAll) = (new(wish), request.Equip_info!.Disabled_helmet,
            request.Equip_info.Disabled_all_costume);
        player.Send(new sa_costume_equip { Equip_info = Info(character) });
        if (player.Avatar is not { } avatar)
            return;
        // A character can't go on sitting on a chair that was removed.
        if (avatar.Variables.GetValueOrDefault(SyncVar.PC_COSTUME_CHAIR_META_ID) is not 0 and var chair && costumeState.Worn.GetValueOrDefault(Chair) != chair)
            avatar.Interrupt();
        // Extracted abilities count only for slots in use, so a change of outfit can change the
        // stats.
        Stats.Update(avatar, server.Data);
        avatar.Zone.Broadcast(avatar, EquipmentRequests.Of(avatar, server.Data));
    }

    void Sit(Player player, cq_costume_chair_sit request)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false } avatar)
        {
            player.Refuse<sa_costume_chair_sit>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        int chair = request.Costume_chair_meta_id;
        // Chair 0 means standing up and needs no worn chair. Any other id must be the one in the
        // chair slot.
        if (chair != 0 && avatar.Character.Get<CostumeState>().Worn.GetValueOrDefault(Chair) != chair)
        {
            player.Refuse<sa_costume_chair_sit>(ResultCode_e.DO_NOT_EQUIP_COSTUME_CHAIR);
            return;
        }
        // Interrupt ends the current sitting, as in Wear, so it has to run before the new chair is
        // set. For chair 0 it is all that is needed.
        avatar.Interrupt();
        if (chair != 0)
        {
            Riding.GetOff(avatar);
            // Wear compares this variable with the worn chair to notice that the chair was taken
            // away.
            avatar.Variables[SyncVar.PC_COSTUME_CHAIR_META_ID] = chair;
            avatar.Zone.Broadcast(avatar, new sn_costume_chair_sit { UnitInstanceId = avatar.Id, Costume_chair_meta_id = chair }, true);
        }
        player.Send(new sa_costume_chair_sit { Costume_chair_meta_id = chair });
    }
}
