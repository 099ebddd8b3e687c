using ability_meta;
using buff_meta;

namespace Ardo.Realm.Social;

/// <summary>Who earns by a foe's fall, and what it is worth not to be alone.</summary>
public sealed class ExperienceSharing(GameServer server) : IFeature
{
    /// <summary>Whoever has done less of the damage than one in so many helps for nothing.</summary>
    const int LeastShare = 20;

    const double Near = 40, Whole = 10_000;

    static readonly TimeSpan s_lately = TimeSpan.FromSeconds(30);

    Parties Parties => server.Get<Parties>();

    public void Register(RequestHandlers handlers)
    {
    }

    /// <summary>Whoever had his part in it, and of his party whoever is near and took part in the fight.</summary>
    internal Avatar[] Earners(Creature creature, Zone zone)
    {
        long least = Math.Max(1, creature.Wounds.Values.Sum());
        Avatar[] strikers = [.. zone.Avatars.Where(avatar => creature.Wounds.GetValueOrDefault(avatar.Character.Id) * LeastShare >= least)];
        return
        [
            .. zone.Avatars
                .Where(avatar => !avatar.Player.IsBot
                    && (strikers.Contains(avatar) || (server.Now - avatar.FoughtAt < s_lately && avatar.Position.DistanceTo(creature.Position) <= Near
                && strikers.Any(striker => Parties.AreTogether(striker.Character, avatar.Character))))),
        ];
    }

    /// <summary>The share that foes teach more, as the party's effect has it; only where everybody is free to go.</summary>
    internal double WorthOf(Avatar avatar)
    {
        int others = avatar.Zone.Run is null && Parties.Of(avatar.Character) is { } party ? party.Members.Count(Parties.IsHere) - 1 : 0;
        return others > 0 && server.Data.Find<buff_data>(server.Data.Config.party_buff)?.Level_data_list is { Count: > 0 } levels
            ? server.Data.Find<ability_data>(levels[Math.Min(others, levels.Count) - 1].Ability_meta_id)?.Value01 / Whole ?? 0 : 0;
    }
}
