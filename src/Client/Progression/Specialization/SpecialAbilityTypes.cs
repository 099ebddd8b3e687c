namespace Ardo.Progression;

/// <summary>Sources of stats in the specialization: the common deployment level, allocated points, and each deployed friend.</summary>
public enum SpecialAbilityTypes
{
    Min = -1,
    DeployLevel = 0,
    Allocate = 1,
    SlotDeploy = 2,
    Max = 3,
}
