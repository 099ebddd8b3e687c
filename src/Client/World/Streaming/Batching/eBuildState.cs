namespace Ardo.World;

/// <summary>Whether meshes of the world are being merged.</summary>
public enum eBuildState
{
    Wait,
    Building,
}
