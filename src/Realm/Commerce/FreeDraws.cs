/*
 * Decides whether a configured draw is free for a character and tells the client when each one is
 * free again. The state is the time of last use, kept per product in the character's Purchases.
 * Shops asks IsFree before a sale and calls Take during it, since Take records the use without
 * checking.
 */
using ardo_msg_inventory;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Random draws that are free once a day, as listed in the configuration.</summary>
sealed class FreeDraws(GameServer server)
{
    Calendar Calendar => server.Calendar;

    int[] Products => server.Data.Config.Shop.FreeDraws;

    public bool IsFree(Character character, storeproduct_data product) =>
        Products.Contains(product.Meta_id) && NextOf(character, product.Meta_id) <= server.Now;

    public void Take(Player player, storeproduct_data product)
    {
        player.Session!.Character!.Get<Purchases>().FreeDraws[product.Meta_id] = server.Now;
        Tell(player);
    }

    /// <summary>Sends the time from which each draw is free again.</summary>
    public void Tell(Player player)
    {
        if (Products.Length > 0 && player.Session?.Character is { } character)
        {
            player.Send(new sn_free_gacha_info
            {
                Infos = [.. Products.Select(id => new free_gacha_info { Store_product_meta_id = id, Free_buy_time = NextOf(character, id).Ticks })],
            });
        }
    }

    /// <summary>
    /// A draw used today is free from tomorrow; one never used, or last used before today, gives
    /// the start of today, which IsFree accepts because it has already passed.
    /// </summary>
    DateTime NextOf(Character character, int product) =>
        character.Get<Purchases>().FreeDraws.TryGetValue(product, out DateTime taken) && taken >= Calendar.Today ? Calendar.Tomorrow : Calendar.Today;
}
