/*
 * Searches the loading table by condition type and a caller's test.
 */
using loading_meta;

namespace Ardo.Data;

/// <summary>Finds the content of loading screens.</summary>
public static class LoadingLookups
{
    /// <summary>
    /// Calls fits only for rows with this condition; null if none passes.
    /// </summary>
    public static loading_data? First(ConditionType_e condition, Func<loading_data, bool> fits) =>
        MetaTable.Instance.All<loading_data>().FirstOrDefault(row => row.ConditionType == condition && fits(row));
}
