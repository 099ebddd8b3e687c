/*
 * Handles client requests to change worn equipment, swap the main weapon and store client options.
 * A full equipment change is checked as a whole before the character's slot map is replaced, so a
 * refused request leaves the worn items as they were. Both equipment changes then derive the
 * visible gear from the character's new state and broadcast it to the zone, which is why the state
 * must change before that gear is built.
 */
using Ardo.Realm.Plates;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Realm.World;

/// <summary>Handles changes of equipment, and settings that the client sends.</summary>
public sealed class EquipmentRequests(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_items_equip>(Wear);
        handlers.OnUnlimited<cn_item_swapmainweapon>((player, _) => Swap(player));
        handlers.On<cq_update_client_option>((player, request) =>
        {
            Companions.PetInvitationSettings.Update(player.Session!.Character!, request.Client_option);
            Social.InvitationSettings.Update(player.Session.Character!, request.Client_option);
            // The client gets its own options back; if it sent none, the answer carries an empty
            // object instead of null.
            player.Send(new sa_update_client_option { Client_option = request.Client_option ?? new() });
        });
    }

    void Wear(Player player, cq_items_equip request)
    {
        Character character = player.Session!.Character!;
        Dictionary<int, long> wish = EquipSlots.Read(request.Equipinfos);
        // One failing slot refuses the whole wish. Each ID must belong to an item the character
        // owns, and a plate slot must also be open. `All` is true for an empty wish, so these
        // checks don't prevent taking everything off.
        bool good = !EquipSlots.IsTwice(wish) && wish.All(e =>
            character.Items.Find(i => i.Id == e.Value) is { } item && server.Data.Find<item_data>(item.MetaId) is { } row
            && EquipSlots.Fits(e.Key, row) && IsFor(row, character) && (!PlateSlots.Is(e.Key) || PlateSlotManagement.IsOpen(character, e.Key)));
        if (!good)
        {
            player.Refuse<sa_items_equip>(ResultCode_e.ITEM_NOT_EQUIP);
            return;
        }
        // The old map is replaced, not modified, so `before` still shows the previous slots when
        // the two followers below run.
        Dictionary<int, long> before = character.Equips;
        character.Equips = wish;
        if (request.Auto_change_socket)
            server.Get<Sockets.SocketItemFitting>().Follow(character, before);
        if (request.Auto_relocate)
            server.Get<Smelting.Reinforcement>().Follow(character, before);
        player.Send(new sa_items_equip { Equipinfos = EquipSlots.Info(wish) });
        // Without an avatar the change is kept and answered, but there are no stats to update and
        // nobody to show it to.
        if (player.Avatar is not { } avatar)
            return;
        Stats.Update(avatar, server.Data);
        avatar.Zone.Broadcast(avatar, Of(avatar, server.Data));
    }

    /// <summary>
    /// Switches the character's weapons. The client has already done so and gets no answer. No cool-down is needed here, since the client casts a skill with a
    /// cool-down at the same time.
    /// </summary>
    void Swap(Player player)
    {
        if (player.Avatar is not { } avatar || !Weapons.Swap(avatar.Character))
            return;
        sn_items_equip seen = Of(avatar, server.Data);
        avatar.Zone.Broadcast(avatar, new sn_item_swapmainweapon
        {
            Logicunit_instant_id = avatar.Id,
            Equip_weapon = seen.Equip_weapon, Equip_helmet = seen.Equip_helmet, Equip_armour = seen.Equip_armour, Equip_shoes = seen.Equip_shoes,
            Equip_wing = seen.Equip_wing,
        });
    }

    /// <summary>
    /// Returns the equipment that other players see. Costumes hide the equipment below them. Where nothing is worn, the character's initial costume is shown.
    /// </summary>
    public static sn_items_equip Of(Avatar avatar, GameData data)
    {
        Character character = avatar.Character;
        // The default also applies if the slot names an item that the character no longer has.
        // With no default of that type, the result is 0.
        int Worn(EquipSlot_e slot, EquipType_e type) =>
            character.Equips.TryGetValue((int)slot, out long id) && character.Items.Find(i => i.Id == id) is { } item
                ? item.MetaId : character.DefaultEquips.Find(i => data.Find<item_data>(i)?.Equip_type == type);
        sn_items_equip gear = new()
        {
            Unit_instant_id = avatar.Id,
            Equip_weapon = Worn(EquipSlot_e.Weapon1, EquipType_e.Weapon),
            Equip_helmet = Worn(EquipSlot_e.Helmet, EquipType_e.Helmet),
            Equip_armour = Worn(EquipSlot_e.Armour, EquipType_e.Armour),
            Equip_shoes = Worn(EquipSlot_e.Shoes, EquipType_e.Shoes),
        };
        return Costumes.CostumeInventory.ApplyCostumes(gear, character, data);
    }

    /// <summary>
    /// The level limit is inclusive: a limit of 30 admits level 30 but not 29. If the character's
    /// row is missing, only items without a specific job pass.
    /// </summary>
    bool IsFor(item_data row, Character character) =>
        row.Use_limit_level <= character.Level
        && (row.JobType is 0 or JobType_e.All || row.JobType == server.Data.Find<character_meta.character_data>(character.MetaId)?.JobType);
}
