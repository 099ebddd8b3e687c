namespace Ardo.Engine;

/// <summary>
/// What a player does by pressing a key or a controller button. <see cref="Bindings"/> has the keys. The values are the numbers of the bits in
/// <see cref="DeviceInput.Controller"/>.
/// </summary>
public enum Command
{
    Attack,
    FirstSkill,
    SecondSkill,
    ThirdSkill,

    /// <summary>Turns the camera behind the character, so that the player looks ahead.</summary>
    LookAhead,
    Dodge,
    Inventory,
    Map,
    Ride,
    SwitchWeapons,
    SpecialSkill,
    Potion,
    OtherPotion,

    /// <summary>Sits down or stands up.</summary>
    Sit,
    SkillWindow,
    FirstRoleSkill,
    SecondRoleSkill,
    ThirdRoleSkill,
    Fish,
}
