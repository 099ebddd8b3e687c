namespace Ardo.Progression;

/// <summary>How a deployment slot has changed.</summary>
public enum SpecialDeployStepTypes
{
    Open,
    Equip,
    Unequip,
}
