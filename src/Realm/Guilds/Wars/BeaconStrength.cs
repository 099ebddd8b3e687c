using buff_meta;
using territory_meta;

namespace Ardo.Realm.Guilds;

/// <summary>What the beacons do for the people of the guild that keeps their fire.</summary>
sealed class BeaconStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        if (character.Of<Membership>().Guild is not (not 0 and var guild) || character.Store is not { } store)
            return;
        foreach ((int territory, Beacon beacon) in store.Realm.Of<BeaconPlan>().Beacons)
        {
            foreach (int buff in beacon.Holder == guild ? data.Find<territory_data>(territory)?.Buffs ?? [] : [])
                strength.Add(data.Find<buff_data>(buff)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0);
        }
    }
}
