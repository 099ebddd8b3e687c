/*
 * Replaces only the list of names. The base class lays them out seven to a row and loads each as a
 * prefab with the prefix fx_, so both order and spelling matter here.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The effects of the skills for the second weapons.</summary>
public sealed class SkillLooksSecond : SkillLooks
{
    protected override string[] Names =>
    [
        "cleave", "whirl", "timber", "second_log", "threshing_day", "whole_forest", "winter_wood",
        "pin_bolt", "fan_of_bolts", "siege_bolt", "coat_hook", "both_pockets", "back_door_too", "ships_anchor",
        "hot_word", "ring_of_runes", "last_page", "underlined", "small_print", "appendix", "please_be_quiet",
        "crescent", "sand_dance", "red_moon", "half_moon", "sand_in_shoes", "moonset", "tide",
        "glimmer", "halo", "daybreak", "glitter", "room_for_all", "late_morning", "sunday",
    ];
}
