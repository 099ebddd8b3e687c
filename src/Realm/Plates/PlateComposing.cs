using ardo_msg_inventory;
using item_meta;
using platecompose_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Realm.Plates;

/// <summary>
/// Composes one plate out of three. The total value of the three decides how good the new plate can be; a key item rules out the worst results.
/// </summary>
public sealed class PlateComposing(GameServer server) : IFeature
{
    const int Needed = 3, Percent = 100;

    public void Register(RequestHandlers handlers) => handlers.On<cq_plate_compose>(Compose);

    /// <summary>Returns the composing row with the highest required value that this total value reaches.</summary>
    internal static platecompose_data? RowFor(int worth, GameData data) => data.Rows<platecompose_data>().Values
        .Where(row => row.Key_compose_list is not { Count: > 0 } && row.Compose_Value <= worth).MaxBy(row => row.Compose_Value);

    /// <summary>Returns the best key that can be used with this total value; null if there is none.</summary>
    internal static keycompose_info? KeyFor(int worth, GameData data) => data.Rows<platecompose_data>().Values
        .FirstOrDefault(row => row.Key_compose_list is { Count: > 0 })?.Key_compose_list.Where(key => key.Compose_Value <= worth)
            .MaxBy(key => key.Compose_Value);

    /// <summary>
    /// Draws the item ID of the composed plate. <paramref name="special"/> is the number of special plates among the three. Each of them raises the chance that
    /// the new plate is special, too.
    /// </summary>
    internal static int Draw(platecompose_data row, keycompose_info? key, int special, GameData data, Random random)
    {
        bool misspelt = random.Next(Percent) < data.Config.plate.special_plate_default_per + (special * data.Config.plate.special_plate_per);
        (int group, int own) = misspelt ? (row.Special_RewardGroup_meta_id, key?.Key_Special_RewardGroup_meta_id ?? 0)
            : (row.RewardGroup_meta_id, key?.Key_RewardGroup_meta_id ?? 0);
        IEnumerable<RewardItem> all = (data.Find<rewardgroup_data>(own != 0 ? own : group)?.Rewardgroup_list ?? [])
            .SelectMany(match => data.Find<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? []);
        return WeightedChoice.Draw(all.Where(item => key is null || IsGoodEnough(data.Find<item_data>(item.Item_meta_id), key)), item => item.Weight_rate,
            random)?.Item_meta_id ?? 0;
    }

    static bool IsGoodEnough(item_data? plate, keycompose_info key) =>
        plate is not null && (plate.Grade > key.Min_grade || (plate.Grade == key.Min_grade && plate.Level >= key.Min_level));

    void Compose(Player player, cq_plate_compose request)
    {
        Character character = player.Session!.Character!;
        List<long> wish = request.Materials ?? [];
        List<Item> plates = [.. wish.Take(Needed).Distinct().Select(character.Items.Find).OfType<Item>().Where(plate => IsPlate(plate) && !plate.IsLocked)];
        if (plates.Count < Needed || wish.Count > Needed + 1 || plates.Exists(plate => character.Equips.ContainsValue(plate.Id)))
        {
            player.Refuse<sa_plate_compose>(ResultCode_e.PLATECOMPOSE_NOT_USE_EQUIP);
            return;
        }

        List<item_data> rows = plates.ConvertAll(plate => server.Data.Find<item_data>(plate.MetaId)!);
        int worth = rows.Sum(row => row.Compose_exp);
        keycompose_info? key = wish.Count > Needed ? KeyFor(worth, server.Data) : null;
        if (RowFor(worth, server.Data) is not { } mix
            || (wish.Count > Needed && (key is null || character.Items.Find(wish[Needed])?.MetaId != key.Key_Item_meta)))
        {
            player.Refuse<sa_plate_compose>(ResultCode_e.PLATECOMPOSE_NOT_USE_EQUIP);
            return;
        }
        if (!server.Wallet.Pay(character, new Price(mix.Cost_Type, mix.Cost_value), Price.Of(key?.Key_Item_meta ?? 0, key?.Key_Item_Value ?? 0)))
        {
            player.Refuse<sa_plate_compose>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        foreach (Item plate in plates)
            server.Inventory.Take(character, plate, 1);
        int made = Draw(mix, key, rows.Count(row => row.Item_type == ItemType_e.SpecialPlate), server.Data, server.Random);
        server.Inventory.Give(character, made, 1, ardo_msg_define.GetItemPlace_e.GetItemPlace_Compose);
        player.Send(new sa_plate_compose { Item_meta_id = made });
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.PlateCompose, made, 1);
    }

    bool IsPlate(Item item) => server.Data.Find<item_data>(item.MetaId)?.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate;
}
