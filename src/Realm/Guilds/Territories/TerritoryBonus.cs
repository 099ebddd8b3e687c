/*
 * Adds the bonuses of every territory that the character's guild holds, looked up through the
 * character's store; a character without a guild or a store gets none.
 */
using buff_meta;
using territory_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The stat bonuses for members of a guild that holds territories.</summary>
sealed class TerritoryBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        if (character.Get<GuildMembership>().Guild is not (not 0 and var guild) || character.Store is not { } store)
            return;
        foreach ((int territory, Territory beacon) in store.Realm.Get<TerritoryState>().Beacons)
        {
            // Only a buff's first level counts; a missing buff or level adds id 0.
            foreach (int buff in beacon.Holder == guild ? data.Find<territory_data>(territory)?.Buffs ?? [] : [])
                statBonuses.Add(data.Find<buff_data>(buff)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0);
        }
    }
}
