/*
 * Splits experience items by meta id: the one item named in the transcend config is left to
 * TranscendCapsules for both the check and the effect, and other items pay Extra_value as an
 * experience reward.
 */
using Ardo.Realm.Smelting;
using Ardo.Realm.Social;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Items that give experience.</summary>
sealed class ExperienceUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.ExpCapSule;

    /// <summary>
    /// The configured transcendence item skips the Extra_value test, because its use never reads
    /// that value.
    /// </summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        IsCalm(row) ? server.Get<TranscendCapsules>().Problem(avatar.Character) : row.Extra_value < 1 ? ResultCode_e.ITEM_USE : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        if (IsCalm(row))
            server.Get<TranscendCapsules>().Open(avatar.Player);
        else
            Rewards.Give(avatar, [new AssetReward(RewardType_e.exp, row.Extra_value)], server);
    }

    /// <summary>Whether the item gives transcendence experience instead of character experience.</summary>
    bool IsCalm(item_data row) => row.Meta_id == server.Data.Config.transcend.transcendequip_equip_exp_item_meta_id;
}
