using Ardo.Realm.Commerce;
using reward_meta;
using storeproduct_meta;

namespace Ardo.Realm.Costumes;

/// <summary>Prevents characters from buying costumes that they own already. A set can be bought as long as one of its costumes is missing.</summary>
sealed class CostumeShopRule(GameServer server) : IShopRule
{
    public ResultCode_e? Check(Character character, storeproduct_data product) =>
        server.Data.Find<reward_data>(product.Reward_meta_id)?.Reward_type_value_list is { Count: > 0 } prizes
            && prizes.TrueForAll(prize => prize.Type == RewardType_e.costume_meta_id && character.Get<CostumeState>().Owned.ContainsKey(prize.Value))
            ? ResultCode_e.COSTUME_BUY : null;
}
