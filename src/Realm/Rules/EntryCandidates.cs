/*
 * Copies level and energy at the time of the call, but passes quests and items as lambdas that
 * look at the character when invoked, so later changes show.
 */
using Ardo.Realm.Companions;
using Ardo.Realm.Quests;
using Ardo.Realm.Vehicles;
using Ardo.Wire;

namespace Ardo.Realm.Rules;

/// <summary>Collects the data of a character that <see cref="EntryRequirements"/> checks.</summary>
public static class EntryCandidates
{
    public static EntryCandidate Of(Character character, GameData data) => new(
        character.Level, character.Energy, quest => QuestLog.HasDone(character, quest), item => Inventory.CountOf(character, item),
        PetGrowth.PresentOf(character, data) is not null, VehicleGrowth.PresentOf(character, data) is not null);
}
