/*
 * Adds the abilities of a guild's unexpired buffs to a member's stats, reading them from the store
 * on each call; characters without a guild or store get nothing.
 */
using buff_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The stat bonuses of active guild buffs.</summary>
sealed class GuildBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        if (character.Get<GuildMembership>().Guild is not (not 0 and var guild) || character.Store is not { } store)
            return;
        foreach ((int id, GuildBuffLevel skill) in store.Entity(guild).Get<GuildBuffState>().Skills)
        {
            // Without a clock the comparison is false, so no buff counts. Step is a zero-based
            // index; a missing row or step adds ability 0.
            if (skill.Ends > store.Clock?.Now)
                statBonuses.Add(data.Find<buff_data>(id)?.Level_data_list?.ElementAtOrDefault(skill.Step)?.Ability_meta_id ?? 0);
        }
    }
}
