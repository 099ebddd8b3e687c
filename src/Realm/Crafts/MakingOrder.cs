using ardo_msg_inventory;

namespace Ardo.Realm.Crafts;

/// <summary>A crafting order or a growing crop, with start and end in ticks.</summary>
public sealed record MakingOrder(long Id, int Recipe, [property: PastDate(nameof(MakingOrder.End))] long Start, long End)
{
    public making_item Info(making_type_e type = making_type_e.making) =>
        new() { Db_id = Id, Recipe_meta_id = Recipe, Start_time = Start, Complete_time = End, Type = type };
}
