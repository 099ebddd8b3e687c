/*
 * Condenses a character into a Visitor, partly as values and partly as lookups.
 */
using Ardo.Realm.Companions;
using Ardo.Realm.Mounts;
using Ardo.Realm.Quests;
using Ardo.Wire;

namespace Ardo.Realm.Rules;

/// <summary>What doors look at in a character.</summary>
public static class Visitors
{
    /// <summary>
    /// Level, energy, pet and mount are read now; quests and item counts only when their lambdas
    /// run, so those see later changes.
    /// </summary>
    public static Visitor Of(Character character, GameData data) => new(
        character.Level, character.Energy, quest => QuestLog.HasDone(character, quest), item => Goods.CountOf(character, item),
        PetGrowth.PresentOf(character, data) is not null, MountGrowth.PresentOf(character, data) is not null);
}
