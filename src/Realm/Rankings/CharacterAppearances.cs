/*
 * Answers a client's request for characters by id with what it needs to draw them: level, power,
 * colours, costume and worn equipment. The ids are looked up in the accounts, not among the online
 * players. An id without a character is left out, so the answer can be shorter than the request.
 */
using Ardo.Realm.Plates;
using ardo_msg_inventory;
using ardo_msg_social;

namespace Ardo.Realm.Rankings;

/// <summary>Sends the appearance of characters, also of offline ones, so that clients can show the first places of a ranking.</summary>
public sealed class CharacterAppearances(GameServer server) : IFeature
{
    /// <summary>
    /// Limits the distinct ids that are looked up for one request; further ones are dropped without
    /// an error.
    /// </summary>
    const int Most = 10;

    public void Register(RequestHandlers handlers) => handlers.On<cq_other_pc_db_info>((player, request) =>
        player.Send(new sa_other_pc_db_info
        {
            Infos = [.. (request.Pc_db_ids ?? []).Distinct().Take(Most).Select(server.Accounts.FindCharacter).OfType<Character>().Select(Of)],
        }));

    /// <summary>
    /// Equips maps a slot to an item's id. Plate slots are skipped, and so are slots whose item
    /// isn't found in Items.
    /// </summary>
    other_pc_db_info Of(Character character) => new()
    {
        Pc_db_id = character.Id, Name = character.Name, Meta_id = character.MetaId, Level = (short)character.Level, Exp = character.Exp,
        Cp = Stats.Power(character, server.Data),
        HairColorIndex = character.HairColor, SkinColorIndex = character.SkinColor, EyeColorIndex = character.EyeColor,
        Costume = Costumes.CostumeInventory.Info(character), Default_equip_items = [.. character.DefaultEquips],
        EquipItemInfoList =
        [
            .. character.Equips.Where(worn => !PlateSlots.Is(worn.Key)).Select(worn => (worn.Key, Item: character.Items.Find(worn.Value)))
                .Where(worn => worn.Item is not null).Select(worn => new Equip_Item_Info2(worn.Item!.MetaId, worn.Key)),
        ],
    };
}
