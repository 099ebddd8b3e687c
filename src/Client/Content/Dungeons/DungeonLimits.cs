/*
 * Compares used entries with the maximum; a dungeon without count data isn't used up.
 */
using Ardo.Dialogue;

namespace Ardo.Content;

sealed class DungeonLimits : IDungeonLimits
{
    public bool IsUsedUp(int dungeonMetaId) =>
        DungeonManager.Instance.GetDungeonCountInfo(dungeonMetaId) is { } count && count.Use_count >= count.Max_count;
}
