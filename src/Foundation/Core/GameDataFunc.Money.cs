using rewardgold_meta;
using Ardo.Data;
using Ardo.Wire;
using money_meta;

namespace Ardo.Core;

// Currency amounts of the player.
public static partial class GameDataFunc
{
    const int SHORT_OF_MONEY = 23432;

    /// <summary>Returns the player's amount of a currency; 0 before the character has entered the world.</summary>
    public static long GetMoneyValue(money_type_e eType)
    {
        if (DataManager.Instance.Player is not { } player) return 0;
        return eType switch
        {
            money_type_e.gold => player.GetData64(SyncVar.PC_GOLD1),
            money_type_e.petbaby_upgrade => DataManager.Instance.Access<Item>().CountOf(BABY_PET_UPGRADE),
            money_type_e.pet_name_change => DataManager.Instance.Access<Item>().CountOf(PET_NAME_CHANGE),
            _ => FeatureServices.Get<ICurrencySource>().Amount(eType) ?? (MoneyVariable(eType) is not 0 and SyncVar variable ? player[variable] : 0),
        };
    }

    /// <summary>Returns the minimum amount of a gold reward.</summary>
    public static int GetRewardGold(int nRewardGoldMetaID) => MetaTable.Instance.Get<rewardgold_data>(nRewardGoldMetaID)?.Gold_min ?? 0;

    /// <summary>Returns how much is missing for a price; 0 or less if the player has enough.</summary>
    public static long GetShortagePrice(money_type_e eType, long lPrice) => lPrice - GetMoneyValue(eType);

    /// <summary>Returns the message that money is missing. Empty if the player has enough, or if the price is an item.</summary>
    public static string GetShortagePriceMsg(money_type_e eType, long lPrice)
    {
        long missing = GetShortagePrice(eType, lPrice);
        if (missing < 1 || eType is 0 or money_type_e.item) return "";
        string name = MoneyShortageName(eType) is not 0 and int own ? LocalizeText.Translation(own) : GetMoneyLocalizeName(eType, 0);
        return LocalizeText.Translation(SHORT_OF_MONEY, name, UiFormat.Number(missing));
    }
}
