using ardo_msg_inventory;

namespace Ardo.Realm.Companions;

/// <summary>A pet that is out exploring.</summary>
/// <param name="Id">The journey's own number.</param>
/// <param name="Pet">The item that is out.</param>
/// <param name="Place">The row that says what there is to find.</param>
/// <param name="Begin">In the ticks of the protocol.</param>
/// <param name="End">When it is back.</param>
public sealed record PetExploration(long Id, long Pet, int Place, [property: PastDate(nameof(PetExploration.End))] long Begin, long End)
{
    public making_item Info() => new() { Db_id = Id, Recipe_meta_id = Place, Start_time = Begin, Complete_time = End, Exploring_pet_db_id = Pet };
}
