/*
 * Checks EntryRequirements.ProblemOf against a table of cases. A candidate who meets a full set of
 * requirements is the base, and the refused cases spoil one or two things in copies made with the
 * with operator. Cases that spoil two things fix the order of the checks, the others only the code
 * for a single lack.
 */
using Ardo.Wire;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>The requirements for entering a dungeon, and which of several missing ones is reported first.</summary>
public sealed class EntryRequirementsTests
{
    const int Quest = 1, Key = 2;

    static readonly EntryRequirements s_entryRequirements = new()
    {
        Level = 20, Quest = Quest, Entries = 2, Used = 1, Energy = 10, Key = Key, Keys = 2, NeedsPet = true, NeedsMount = true,
    };

    /// <summary>
    /// Meets the limits exactly, with level 20, energy 10 and 2 keys, so that one less, such as
    /// energy 9, must already fail.
    /// </summary>
    static readonly EntryCandidate s_welcome = new(20, 10, quest => quest == Quest, item => item == Key ? 2 : 0, HasPet: true, HasMount: true);

    /// <summary>
    /// The cases with two problems give the order: level and a used-up count (2 of 2) come before
    /// ClosedReason, and ClosedReason comes before energy. A null result means that nothing stands
    /// in the way.
    /// </summary>
    public static TheoryData<EntryRequirements, EntryCandidate, ResultCode_e?> Cases => new()
    {
        { s_entryRequirements, s_welcome, null },
        { new(), new(1, 0, _ => false, _ => 0, false, false), null },
        { s_entryRequirements with { ClosedReason = ResultCode_e.NOT_DUNGEON }, s_welcome with { Level = 19 }, ResultCode_e.LEVEL_ERROR },
        { s_entryRequirements, s_welcome with { HasDone = _ => false }, ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR },
        { s_entryRequirements with { Used = 2, ClosedReason = ResultCode_e.NOT_DUNGEON }, s_welcome, ResultCode_e.DUNGEON_USE_COUNT_OVER },
        { s_entryRequirements with { ClosedReason = ResultCode_e.TERRITORY_CANT_USE }, s_welcome with { Energy = 0 }, ResultCode_e.TERRITORY_CANT_USE },
        { s_entryRequirements, s_welcome with { Energy = 9 }, ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY },
        { s_entryRequirements, s_welcome with { CountOf = _ => 1 }, ResultCode_e.NOT_ENOUGH_MONEY },
        { s_entryRequirements, s_welcome with { HasPet = false }, ResultCode_e.PET_EQUIP_ERROR },
        { s_entryRequirements, s_welcome with { HasMount = false }, ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS },
    };

    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void Most_important_entry_requirement_is_reported(EntryRequirements entryRequirements, EntryCandidate who, ResultCode_e? reason) =>
        Assert.Equal(reason, entryRequirements.ProblemOf(who));
}
