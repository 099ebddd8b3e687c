namespace Ardo.Engine;

/// <summary>The keys and controller buttons for the game's commands, and the keys and controller sticks that move its axes.</summary>
static class Bindings
{
    /// <summary>The keyboard's name in the list of controllers.</summary>
    public const string Keyboard = "Keyboard";

    /// <summary>
    /// The usual caption of a command's controller button, and its keys, beginning with the key that players are told. The caption is null for commands that
    /// only keys have. "LT…" is a long press of LT, and ⬇ both sits down and fishes.
    /// </summary>
    public static readonly Dictionary<Command, (string? Mark, string[] Keys)> Commands = new()
    {
        [Command.Attack] = ("A", ["Space", "J"]),
        [Command.FirstSkill] = ("X", ["One", "U"]),
        [Command.SecondSkill] = ("Y", ["Two", "I"]),
        [Command.ThirdSkill] = ("B", ["Three", "L"]),
        [Command.LookAhead] = ("LB", ["C"]),
        [Command.Dodge] = ("RB", ["LeftShift", "K"]),
        [Command.Inventory] = ("Back", ["B"]),
        [Command.Map] = ("Start", ["M"]),
        [Command.Ride] = ("LS", ["V"]),
        [Command.SwitchWeapons] = ("RS", ["Q"]),
        [Command.SpecialSkill] = ("RT", ["R", "Four"]),
        [Command.Potion] = ("LT", ["E"]),
        [Command.OtherPotion] = ("LT…", ["F"]),
        [Command.Sit] = ("⬇", ["X"]),
        [Command.SkillWindow] = (null, ["T"]),
        [Command.FirstRoleSkill] = ("⬅", ["Five"]),
        [Command.SecondRoleSkill] = ("⬆", ["Six"]),
        [Command.ThirdRoleSkill] = ("➡", ["Seven"]),
        [Command.Fish] = ("⬇", ["G"]),
    };

    public static readonly Dictionary<string, Command> CommandOfKey =
        Commands.SelectMany(command => command.Value.Keys, (command, key) => (key, command.Key)).ToDictionary();

    public static readonly Dictionary<string, AxisBinding> Axes = new()
    {
        ["Joystick_Left_Horizontal"] = new(0, ["A", "Kp4"], ["D", "Kp6"]),
        ["Joystick_Left_Vertical"] = new(1, ["S", "Kp2"], ["W", "Kp8"]),
        ["Joystick_Right_Horizontal"] = new(2, ["Left"], ["Right"]),
        ["Joystick_Right_Vertical"] = new(3, ["Down"], ["Up"]),
        ["EXMAIR_Joystick_Right_Horizontal"] = new(2, ["Left"], ["Right"]),
        ["EXMAIR_Joystick_Right_Vertical"] = new(3, ["Down"], ["Up"]),
        ["Shield_Joystick_Right_Horizontal"] = new(2, ["Left"], ["Right"]),
        ["Shield_Joystick_Right_Vertical"] = new(3, ["Down"], ["Up"]),
    };
}
