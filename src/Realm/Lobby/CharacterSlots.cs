using Ardo.Realm.Commerce;
using storeproduct_meta;

namespace Ardo.Realm.Lobby;

/// <summary>Counts an account's character slots. The first slots are free, the last ones are bought in the shop.</summary>
sealed class CharacterSlots(GameServer server)
{
    public int Product => server.Data.Config.character_slot_storeproduct_meta_id;

    public int OpenFor(Account account) => server.Data.Config.character_slot_max_count - LockedFor(account);

    /// <summary>Returns the number of slots that still have to be bought. Slots that already hold a character never count.</summary>
    public int LockedFor(Account account)
    {
        if (server.Data.Find<storeproduct_data>(Product) is not { } product)
            return 0;
        int bought = account.Get<Purchases>().Products.GetValueOrDefault(Product)?.Count ?? 0;
        return Math.Clamp(product.Buy_limit_count - bought, 0, Math.Max(0, server.Data.Config.character_slot_max_count - account.Characters.Count));
    }
}
