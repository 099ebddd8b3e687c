namespace Ardo.Progression;

/// <summary>What has happened to a place for a helper.</summary>
public enum SpecialDeployStepTypes
{
    Open,
    Equip,
    Unequip,
}
