using ardo_msg_area;
using item_meta;
using potential_meta;

namespace Ardo.Realm.Smelting;

/// <summary>
/// Raises a character's potentials. There is one potential for each type of equipment. Each item that the player uses up adds to the chance of success.
/// </summary>
public sealed class Potentials(GameServer server) : IFeature
{
    const int Whole = 100, LeastPrice = 100;

    public void Register(RequestHandlers handlers) => handlers.On<cq_potential_up>(Raise);

    /// <summary>Returns the chance in percent that an item adds, rounded as in the client.</summary>
    internal static int ChanceOf(item_data thing, PotentialLevelData level) =>
        level.Exp < 1 ? 0 : (int)MathF.Floor((float)thing.Potential_acc_exp / level.Exp * Whole);

    /// <summary>Returns the gold price for a chance of success: the same percentage of the level's full price, rounded down to hundreds.</summary>
    internal static int PriceOf(long chance, PotentialLevelData level) =>
        Math.Max(LeastPrice, (int)(Math.Min(chance, Whole) * level.Goldvalue / Whole) / LeastPrice * LeastPrice);

    void Raise(Player player, cq_potential_up request)
    {
        Character character = player.Session!.Character!;
        PotentialState own = character.Get<PotentialState>();
        int level = own.LevelOf(request.Potential_meta_id);
        // If an item ID occurs twice in the request, two items of that stack are used up.
        ILookup<long, long> wish = (request.Materialitemdbids ?? []).ToLookup(id => id);
        List<(Item Thing, int Count)> things = [.. wish.Select(ids => (character.Items.Find(ids.Key)!, ids.Count())).Where(part => part.Item1 is not null)];
        if (server.Data.Find<potential_data>(request.Potential_meta_id) is not { } row || level >= (row.Level_data_list?.Count ?? 0)
            || things.Count != wish.Count || !things.TrueForAll(part => part.Count <= part.Thing.Count && Feeds(part.Thing, row, character)))
        {
            player.Refuse<sa_potential_up>(ResultCode_e.POTENTIAL_UP);
            return;
        }
        if (level >= character.Level)
        {
            player.Refuse<sa_potential_up>(ResultCode_e.POTENTIAL_NOT_ENOUGH_LEVEL);
            return;
        }
        PotentialLevelData step = row.Level_data_list![level - 1];
        long chance = things.Sum(part => (long)ChanceOf(server.Data.Find<item_data>(part.Thing.MetaId)!, step) * part.Count);
        if (chance < 1 || !server.Wallet.Pay(character, Price.Gold(PriceOf(chance, step))))
        {
            player.Refuse<sa_potential_up>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }

        foreach ((Item thing, int count) in things)
            server.Inventory.Take(character, thing, count);
        bool good = server.Random.Next(Whole) < chance;
        own.Levels[row.Meta_id] = level += good ? 1 : 0;
        player.Send(new sa_potential_up { Potential_meta_id = row.Meta_id, Level = level, Materialitemdbids = request.Materialitemdbids });
        if (player.Avatar is not { } avatar)
            return;
        server.ReportDeed(avatar, good ? QuestCategory_e.PotentialEnhance : QuestCategory_e.PotentialEnhanceFail, row.Meta_id, 1);
        server.ReportDeed(avatar, QuestCategory_e.PotentialLevel, level, 1);
        Stats.Update(avatar, server.Data);
    }

    /// <summary>
    /// Whether an item can be used up for a potential. Items of the type Reinforcepower without an equipment type fit all potentials, other items only the
    /// potential of their own type.
    /// </summary>
    bool Feeds(Item thing, potential_data potential, Character character) =>
        !thing.IsLocked && thing.LinkId == 0 && !character.Equips.ContainsValue(thing.Id) && server.Data.Find<item_data>(thing.MetaId) is { } row
        && ((row.Item_type == ItemType_e.Reinforcepower && row.Equip_type == 0)
            || (row.Item_type is ItemType_e.Reinforcepower or ItemType_e.EquipNormal && PlaceOf(row.Equip_type) == PlaceOf(potential.Type)));

    static EquipType_e PlaceOf(EquipType_e type) =>
        type is EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet ? EquipType_e.Necklace : type;
}
