namespace Ardo.World;

/// <summary>An entry in a zone's list on the world map, with its icon and position.</summary>
public sealed record IconInfo(
    string Name, string IconPath, int MetaId, Vector3 Pos, bool IsWarpPoint = false, string Detail = "", Color? NameColor = null)
{
    /// <summary>The tab that contains the entry.</summary>
    public eActionType Action { get; init; }

    /// <summary>Whether the entry's unit offers a quest or is the target of one.</summary>
    public bool IsQuest { get; init; }

    /// <summary>Returns the current detail text, which replaces Detail while the list is open. Null if the text doesn't change.</summary>
    public Func<string>? LiveDetail { get; init; }

    /// <summary>The spawner of the entry's unit; null for entries without one, such as warp points.</summary>
    public spawner_meta.spawner_data? Spawner { get; init; }

    /// <summary>The tabs of a zone's list.</summary>
    public enum eActionType
    {
        None = 0,
        Boss = 1,

        /// <summary>Things that the player can use or collect.</summary>
        ResourceInfo = 2,

        /// <summary>Warp points and people.</summary>
        MovePoint = 3,
    }
}
