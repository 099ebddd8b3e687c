/*
 * Gives derived tests two shortcuts: filling a table with rows, and letting a unit fade in as if
 * the server had announced it.
 */
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The player's character, and a quick way to let others come.</summary>
public abstract class HudHost : PlayerHost
{
    /// <summary>
    /// The numbers must differ, since `ToDictionary` throws on a duplicate key.
    /// </summary>
    protected static void Rows<T>(params (int Id, T Row)[] rows)
        where T : Schema.Record => MetaTable.Instance.Visit(rows.ToDictionary(row => row.Id, row => row.Row));

    protected UnitController Come(int id, int kind, float x = 0, float z = 4, params (SyncVar Variable, int Value)[] more)
    {
        Dictionary<SyncVar, int> variables = new()
        {
            [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 100, [SyncVar.UNIT_MAXHP] = 100,
        };
        // Applied after the defaults, so a caller can override them, for example the health of
        // 100.
        foreach ((SyncVar variable, int value) in more) variables[variable] = value;
        (byte[] mask, byte[] values) = SyncVars.Encode(variables);
        Units.FadeIn([new()
        {
            // Position and destination are equal, so the unit arrives standing still.
            Name = "Ash", Pos_x = x, Dest_x = x, Pos_z = z, Dest_z = z, Sync_var_size = SyncVars.Size, Sync_var_mask = mask,
            Sync_var_values = values,
        }]);
        return Units.GetUnit(id)!;
    }
}
