using ardo_msg_inventory;
using item_meta;
using socketitem_meta;

namespace Ardo.Realm.Sockets;

/// <summary>
/// Puts socket items into equipment and takes them out. Each type of socket item fits one type of equipment, and each piece of equipment holds one socket item.
/// </summary>
public sealed class SocketItemFitting(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_socketitem_equip>(Fit);

    /// <summary>Whether this type of socket item fits into this type of equipment.</summary>
    public bool Fits(Item jewel, Item gear) =>
        server.Data.Find<item_data>(gear.MetaId) is { Item_type: ItemType_e.EquipNormal } piece && KindFor(piece.Equip_type) is not 0 and { } kind
        && server.Data.Find<socketitem_data>(server.Data.Find<item_data>(jewel.MetaId)?.Extra_value ?? 0)?.Type == kind;

    /// <summary>
    /// When a character has replaced equipment, moves the socket items of the old pieces to the new ones, if they fit and the new pieces have none.
    /// </summary>
    public void Follow(Character character, IReadOnlyDictionary<int, long> before)
    {
        foreach ((int slot, long id) in before)
        {
            if (character.Items.Find(id) is not { } from || character.Items.Find(from.LinkId) is not { } jewel || character.Equips.ContainsValue(id)
                || character.Items.Find(character.Equips.GetValueOrDefault(slot)) is not { LinkId: 0 } to || !Fits(jewel, to))
                continue;
            (from.LinkId, to.LinkId, jewel.LinkId) = (0, jewel.Id, to.Id);
            server.Inventory.Update(character, from, to, jewel);
        }
    }

    void Fit(Player player, cq_socketitem_equip request)
    {
        Character character = player.Session!.Character!;
        List<socketitem_equip_Info> wishes = request.Infos ?? [];
        if (wishes.Count == 0 || !wishes.TrueForAll(wish => CanFit(character, wish)))
        {
            player.Refuse<sa_socketitem_equip>(ResultCode_e.SOCKETITEM_EQUIP);
            return;
        }
        foreach (socketitem_equip_Info wish in wishes)
        {
            Item jewel = character.Items.Find(wish.Socketitemdbid)!;
            Part(character, jewel);
            if (character.Items.Find(wish.Targetitemdbid) is not { } gear)
                continue;
            Part(character, gear);
            (jewel.LinkId, gear.LinkId) = (gear.Id, jewel.Id);
        }
        player.Send(new sa_socketitem_equip { Infos = wishes });
        if (player.Avatar is not { } avatar)
            return;
        Stats.Update(avatar, server.Data);
        server.ReportDeed(avatar, QuestCategory_e.UseDragonJewel, character.Items.Find(wishes[0].Socketitemdbid)!.MetaId, 1);
    }

    /// <summary>Whether the request is possible. An equipment ID of 0 takes the socket item out.</summary>
    bool CanFit(Character character, socketitem_equip_Info wish)
    {
        if (character.Items.Find(wish.Socketitemdbid) is not { } jewel
            || server.Data.Find<item_data>(jewel.MetaId) is not { Item_type: ItemType_e.SocketItem } row)
            return false;
        if (wish.Targetitemdbid == 0)
            return jewel.LinkId != 0;
        return row.Use_limit_level <= character.Level && character.Items.Find(wish.Targetitemdbid) is { } gear && Fits(jewel, gear);
    }

    static void Part(Character character, Item one)
    {
        if (character.Items.Find(one.LinkId) is { } other)
            other.LinkId = 0;
        one.LinkId = 0;
    }

    static socketitem_equip_type KindFor(EquipType_e gear) => gear switch
    {
        EquipType_e.Weapon => socketitem_equip_type.weapon,
        EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes => socketitem_equip_type.equipment,
        EquipType_e.Necklace or EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet => socketitem_equip_type.accessory,
        _ => 0,
    };
}
