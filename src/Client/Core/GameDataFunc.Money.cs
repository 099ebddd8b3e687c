using rewardgold_meta;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Items;
using Ardo.Wire;
using money_meta;

namespace Ardo.Core;

// What the player holds.
public static partial class GameDataFunc
{
    /// <summary>What the player holds of a currency; 0 before his character stands in the world.</summary>
    public static long GetMoneyValue(money_type_e eType)
    {
        if (DataManager.Instance.Player is not { } player) return 0;
        return eType switch
        {
            money_type_e.gold => player.GetData64(SyncVar.PC_GOLD1),
            money_type_e.territory_war_token => GuildManager.Instance.GetGuildTerritoryWarToken(),
            money_type_e.guild_money_gold => GuildManager.Instance.GetGuildMoneyGold(),
            money_type_e.guild_money_key => GuildManager.Instance.GetGuildMoneyKey(),
            money_type_e.petbaby_upgrade => ItemManager.GetItemTotalCount(BABY_PET_UPGRADE),
            money_type_e.pet_name_change => ItemManager.GetItemTotalCount(PET_NAME_CHANGE),
            _ => MoneyVariable(eType) is not 0 and SyncVar variable ? player[variable] : 0,
        };
    }

    /// <summary>The least gold that a reward of gold brings.</summary>
    public static int GetRewardGold(int nRewardGoldMetaID) => MetaTable.Instance.Get<rewardgold_data>(nRewardGoldMetaID)?.Gold_min ?? 0;
}
