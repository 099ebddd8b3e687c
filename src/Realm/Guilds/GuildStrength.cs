/*
 * Adds the bonuses of a guild's skills to a member's strength, one buff level per skill that has
 * an end set.
 */
using buff_meta;

namespace Ardo.Realm.Guilds;

/// <summary>What the skills of a guild give its people while they last.</summary>
sealed class GuildStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        if (character.Of<Membership>().Guild is not (not 0 and var guild) || character.Store is not { } store)
            return;
        foreach ((int id, GuildSkill skill) in store.Holder(guild).Of<GuildSkillBook>().Skills)
        {
            // Step is a zero-based index; a missing buff or level adds 0.
            if (skill.Ends is not null)
                strength.Add(data.Find<buff_data>(id)?.Level_data_list?.ElementAtOrDefault(skill.Step)?.Ability_meta_id ?? 0);
        }
    }
}
