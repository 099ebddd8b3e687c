using ardo_msg_inventory;
using makinglevel_meta;
using recipe_meta;

namespace Ardo.Realm.Crafts;

/// <summary>A character's levels in the crafts. Each level ends at a total amount of experience.</summary>
static class MakingLevels
{
    public static int LevelOf(MakingState makingState, recipe_type_e craft, GameData data) => RowOf(craft, data) is { } row ? LevelOf(makingState, row) : 1;

    public static List<makinglevel_info> All(MakingState makingState, GameData data) =>
        [.. data.Rows<makinglevel_data>().Values.Select(row => Info(makingState, row))];

    /// <summary>Adds experience from an order or a book, up to the maximum of the last level.</summary>
    public static List<makinglevel_info> Learn(MakingState makingState, recipe_type_e craft, int experience, GameData data)
    {
        if (RowOf(craft, data) is not { Level_exp_list: [.., { } last] } row)
            return [];
        makingState.Learned[craft] = Math.Min(last.Exp, makingState.Learned.GetValueOrDefault(craft) + Math.Max(0, experience));
        return [Info(makingState, row)];
    }

    /// <summary>Whether the character has reached the maximum experience in a craft.</summary>
    public static bool IsComplete(MakingState makingState, recipe_type_e craft, GameData data) =>
        RowOf(craft, data) is not { Level_exp_list: [.., { } last] } || makingState.Learned.GetValueOrDefault(craft) >= last.Exp;

    static makinglevel_data? RowOf(recipe_type_e craft, GameData data) => data.Rows<makinglevel_data>().Values.FirstOrDefault(row => row.Recipe_type == craft);

    static int LevelOf(MakingState makingState, makinglevel_data row)
    {
        int learned = makingState.Learned.GetValueOrDefault(row.Recipe_type);
        List<level_exp> levels = row.Level_exp_list ?? [];
        return Math.Clamp(levels.Count(level => level.Exp <= learned) + 1, 1, Math.Max(1, levels.Count));
    }

    static makinglevel_info Info(MakingState makingState, makinglevel_data row) => new()
    {
        Makinglevel_meta_id = row.Meta_id, Makinglevel_level = LevelOf(makingState, row),
        Makinglevel_exp = makingState.Learned.GetValueOrDefault(row.Recipe_type),
    };
}
