namespace Ardo.Progression;

/// <summary>What makes the player stronger here: good company, the paths, or helpers at their places.</summary>
public enum SpecialAbilityTypes
{
    Min = -1,
    DeployLevel = 0,
    Allocate = 1,
    SlotDeploy = 2,
    Max = 3,
}
