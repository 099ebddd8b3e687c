/*
 * Reads the amounts through GuildManager, which gives 0 while there is no guild data; null means
 * that the currency isn't one of the guild's.
 */
using money_meta;

namespace Ardo.Guilds;

/// <summary>Returns the amounts of the guild's currencies.</summary>
sealed class GuildPurse : ICurrencySource
{
    public long? Amount(money_type_e type) => type switch
    {
        money_type_e.territory_war_token => GuildManager.Instance.GetGuildTerritoryWarToken(),
        money_type_e.guild_money_gold => GuildManager.Instance.GetGuildMoneyGold(),
        money_type_e.guild_money_key => GuildManager.Instance.GetGuildMoneyKey(),
        _ => null,
    };
}
