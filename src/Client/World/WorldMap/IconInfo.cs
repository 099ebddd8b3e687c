namespace Ardo.World;

/// <summary>One row of a zone's list: what there is, where, and how one gets there.</summary>
public sealed record IconInfo(
    string Name, string IconPath, int MetaId, Vector3 Pos, bool IsWarpPoint = false, string Detail = "", Color? NameColor = null)
{
    /// <summary>Has a quest to give, or is wanted for one.</summary>
    public bool IsQuest { get; init; }

    /// <summary>Takes the place of the detail when that changes while one looks at it.</summary>
    public Func<string>? News { get; init; }

    /// <summary>Whose place it is; none for what no spawner brings.</summary>
    public spawner_meta.spawner_data? Spawner { get; init; }
}
