using contentsmilestone_meta;

namespace Ardo.Realm.Rules;

/// <summary>Which parts of the game a character has unlocked by its level.</summary>
static class ContentUnlocks
{
    /// <summary>Whether the part is open to the character. Parts without a row in the table are open to everybody.</summary>
    public static bool IsOpen(this GameData data, DisplayUIType_e part, Character character) => data.Rows<contentsmilestone_data>().Values
        .All(row => row.Ui_type != part || row.Open_type != open_type_e.character_level || (!row.Is_off && row.Open_value <= character.Level));
}
