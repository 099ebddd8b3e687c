namespace Ardo.World;

/// <summary>One row of a zone's list: what there is, where, and how one gets there.</summary>
public sealed record IconInfo(
    string Name, string IconPath, int MetaId, Vector3 Pos, bool IsWarpPoint = false, string Detail = "", Color? NameColor = null);
