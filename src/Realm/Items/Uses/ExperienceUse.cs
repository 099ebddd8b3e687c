using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using item_meta;
using result_code;

namespace Ardo.Realm.Items;

/// <summary>Things that hold experience.</summary>
internal sealed class ExperienceUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.ExpCapSule;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) => row.Extra_value < 1 ? ResultCode_e.ITEM_USE : null;

    public void Use(Avatar avatar, Item item, item_data row) => Rewards.Give(avatar, [new LetterReward(RewardType_e.exp, row.Extra_value)], server);
}
