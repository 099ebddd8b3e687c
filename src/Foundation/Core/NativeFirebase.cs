/*
 * Defines the vocabulary for analytics events that callers pass to NativeManager.EventLog. One
 * enum holds the names of events and of parameters alike, so the compiler doesn't tell them apart.
 * Parameter values are kept as text, and the extra constructors convert numbers and truth values
 * to it.
 */
namespace Ardo.Core;

/// <summary>Names for the reporting of analytics events.</summary>
public static class NativeFirebase
{
    /// <summary>Names of events and of their parameters.</summary>
    public enum Key
    {
        login,
        logout,
        server_time,
        user_id,
        character_name,
        character_job,
        character_level,
        zone_enter,
        zone_id,
        colosseum_start,
        colosseum_end,
        colosseum_result,
        dungeon_start,
        dungeon_end,
        dungeon_id,
        item_add,
        item_used,
        item_potential_upgrage,
        item_socket_upgrage,
        item_slate_upgrage,
        item_equip_upgrage,
        item_id,
        item_level,
        potential_id,
        potential_level,
        skill_levelup,
        skill_id,
        skill_level,
        socket_id,
        socket_awake,
        smithy_id,
        smithy_make,
        quest_id,
        quest_start,
        quest_restart,
        quest_result,
        quest_success,
        quest_cancel,
        user_die,
    }

    /// <summary>A parameter of an event.</summary>
    public readonly record struct Params(Key Name, string Value)
    {
        /// <summary>
        /// The invariant culture keeps the text independent of the device's regional settings: 12
        /// gives "12", -5 gives "-5".
        /// </summary>
        public Params(Key name, int value)
            : this(name, value.ToString(System.Globalization.CultureInfo.InvariantCulture))
        {
        }

        /// <summary>
        /// Gives "True" or "False", capitalised, in every culture.
        /// </summary>
        public Params(Key name, bool value)
            : this(name, value.ToString())
        {
        }
    }
}
