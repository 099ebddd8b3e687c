using ability_meta;
using buff_meta;

namespace Ardo.Realm.Social;

/// <summary>Determines who gets experience for a killed monster, and the bonus for playing in a party.</summary>
public sealed class ExperienceSharing(GameServer server) : IFeature
{
    /// <summary>Characters who have dealt less than 1/LeastShare of the damage to a monster get no experience for it.</summary>
    const int LeastShare = 20;

    const double Near = 40, Whole = 10_000;

    static readonly TimeSpan s_lately = TimeSpan.FromSeconds(30);

    Parties Parties => server.Get<Parties>();

    /// <summary>
    /// Returns the players who get experience for a monster: those who have dealt enough damage, the player who has summoned it, and their party members who
    /// are near and have fought recently.
    /// </summary>
    internal Avatar[] Earners(Creature creature, Zone zone)
    {
        long least = Math.Max(1, creature.DamageBy.Values.Sum());
        Avatar[] strikers = [.. zone.Avatars.Where(avatar => avatar.Character.Id == creature.SummonerId
            || creature.DamageBy.GetValueOrDefault(avatar.Character.Id) * LeastShare >= least)];
        return
        [
            .. zone.Avatars
                .Where(avatar => !avatar.Player.IsBot
                    && (strikers.Contains(avatar) || (server.Now - avatar.LastFightAt < s_lately && avatar.Phase == creature.Phase
                && avatar.Position.DistanceTo(creature.Position) <= Near
                && strikers.Any(striker => Parties.AreTogether(striker.Character, avatar.Character))))),
        ];
    }

    /// <summary>Returns the experience bonus for playing in a party, as a share of the normal experience (0.1 is 10 %). It is 0 inside runs.</summary>
    internal double PartyBonusOf(Avatar avatar)
    {
        int others = avatar.Zone.Run is null && Parties.Of(avatar.Character) is { } party ? party.Members.Count(Parties.IsHere) - 1 : 0;
        return others > 0 && server.Data.Find<buff_data>(server.Data.Config.party_buff)?.Level_data_list is { Count: > 0 } levels
            ? server.Data.Find<ability_data>(levels[Math.Min(others, levels.Count) - 1].Ability_meta_id)?.Value01 / Whole ?? 0 : 0;
    }
}
