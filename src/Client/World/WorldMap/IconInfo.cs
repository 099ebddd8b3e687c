namespace Ardo.World;

/// <summary>One row of a zone's list: what there is, where, and how one gets there.</summary>
public sealed record IconInfo(
    string Name, string IconPath, int MetaId, Vector3 Pos, bool IsWarpPoint = false, string Detail = "", Color? NameColor = null)
{
    /// <summary>Has a quest to give, or is wanted for one.</summary>
    public bool IsQuest { get; init; }

    /// <summary>The details of this moment; none where they stay as they are.</summary>
    public Func<string>? Now { get; init; }

    /// <summary>Whose place it is; none for what no spawner brings.</summary>
    public spawner_meta.spawner_data? Spawner { get; init; }
}
