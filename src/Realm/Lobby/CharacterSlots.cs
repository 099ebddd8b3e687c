using Ardo.Realm.Commerce;
using storeproduct_meta;

namespace Ardo.Realm.Lobby;

/// <summary>How many characters an account has room for: the first places are everybody's, the last ones are bought in the shop.</summary>
sealed class CharacterSlots(GameServer server)
{
    public int Product => server.Data.Config.character_slot_storeproduct_meta_id;

    public int OpenFor(Account account) => server.Data.Config.character_slot_max_count - LockedFor(account);

    /// <summary>Places that are still to be bought; never one on which a character stands already.</summary>
    public int LockedFor(Account account)
    {
        if (server.Data.Find<storeproduct_data>(Product) is not { } product)
            return 0;
        int bought = account.Get<Purchases>().Products.GetValueOrDefault(Product)?.Count ?? 0;
        return Math.Clamp(product.Buy_limit_count - bought, 0, Math.Max(0, server.Data.Config.character_slot_max_count - account.Characters.Count));
    }
}
