using ardo_msg_inventory;

namespace Ardo.Realm.Companions;

/// <param name="Id">The id of the exploration.</param>
/// <param name="Pet">The id of the pet's item.</param>
/// <param name="Place">The table row with the possible finds.</param>
/// <param name="Begin">Start time in ticks.</param>
/// <param name="End">Time of the pet's return, in ticks.</param>
public sealed record PetExploration(long Id, long Pet, int Place, [property: PastDate(nameof(PetExploration.End))] long Begin, long End)
{
    public making_item Info() => new() { Db_id = Id, Recipe_meta_id = Place, Start_time = Begin, Complete_time = End, Exploring_pet_db_id = Pet };
}
