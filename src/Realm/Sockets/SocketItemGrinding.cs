using ardo_msg_inventory;
using grindoption_meta;
using item_meta;
using itemgrind_meta;

namespace Ardo.Realm.Sockets;

/// <summary>
/// Grinds socket items: all options of the item are drawn anew, except for locked ones. Items of the second grade have one option, and each higher grade adds
/// one.
/// </summary>
public sealed class SocketItemGrinding(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_grind>(Grind);
        handlers.On<cq_grind_option>(Decide);
    }

    /// <summary>Draws an option by the rates of the table; null if there is none.</summary>
    internal static ItemOption? Draw(grindoption_data? row, Random random) =>
        WeightedChoice.Draw(row?.Grind_entry_list ?? [], entry => entry.Rate, random)?.Option is { } option
            ? new(option.Type, option.Value, option.Grade, option.Cp) : null;

    void Grind(Player player, cq_grind request)
    {
        Character character = player.Session!.Character!;
        Item? jewel = character.Items.Find(request.Item_db_id);
        item_data? row = server.Data.Find<item_data>(jewel?.MetaId ?? 0);
        // The client identifies an option by the item grade that unlocks it, starting with Magic.
        HashSet<int> held = [.. (request.Lock_slots ?? []).Select(grade => (int)grade - (int)ItemGrade_e.Magic)];
        int rows = (int)(row?.Grade ?? 0) - (int)ItemGrade_e.Normal;
        if (jewel is null || rows < 1 || row!.Extra_type2 != Extra_Type_e.ItemGrind || server.Data.Find<itemgrind_data>(row.Extra_value2) is not { } grind
            || jewel.WorkingOptions.Count > 0 || held.Any(place => place < 0 || place >= jewel.Options.Count) || held.Count >= rows)
        {
            player.Refuse<sa_grind>(ResultCode_e.ITEM_USE);
            return;
        }
        if (!server.Wallet.Pay(character, new Price(grind.Need_money_type, grind.Need_money_value), Price.Of(grind.Need_item_meta_id, grind.Need_item_count),
            Price.Of(server.Data.Config.grind_lock_item_meta_id, (long)held.Count * server.Data.Config.grind_lock_item_need_count)))
        {
            player.Refuse<sa_grind>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        int[] options = [grind.Grind_option_meta_id1, grind.Grind_option_meta_id2, grind.Grind_option_meta_id3, grind.Grind_option_meta_id4,
            grind.Grind_option_meta_id5];
        jewel.WorkingOptions =
        [
            .. options.Take(rows)
                .Select((option, place) => held.Contains(place) ? jewel.Options[place] : Draw(server.Data.Find<grindoption_data>(option), server.Random))
                .OfType<ItemOption>(),
        ];
        server.Inventory.Update(character, jewel);
        player.Send(new sa_grind { Item_db_id = jewel.Id });
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.ItemGrind, jewel.MetaId, 1);
    }

    /// <summary>Replaces the old options with the new ones, or discards the new ones.</summary>
    void Decide(Player player, cq_grind_option request)
    {
        Character character = player.Session!.Character!;
        if (character.Items.Find(request.Item_db_id) is not { WorkingOptions.Count: > 0 } jewel)
        {
            player.Refuse<sa_grind_option>(ResultCode_e.ITEM_USE);
            return;
        }
        (jewel.Options, jewel.WorkingOptions) = (request.Apply ? jewel.WorkingOptions : jewel.Options, []);
        server.Inventory.Update(character, jewel);
        player.Send(new sa_grind_option { Item_db_id = jewel.Id });
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
