using Ardo.Wire;
using character_meta;

namespace Ardo.Realm.Skills;

/// <summary>A character's skill settings. The levels and slots of the skills are stored with the skills themselves.</summary>
[StoredAs("SkillBook")]
public sealed class SkillState
{
    /// <summary>The skill deck in use, from 1.</summary>
    public int Deck { get; set; } = 1;

    /// <summary>One bit for each deck that is unlocked.</summary>
    public int OpenDecks { get; set; } = 1;

    public Role_e Role { get; set; }

    /// <summary>Row ID of the advanced job; 0 for none.</summary>
    public int Job { get; set; }

    /// <summary>Skill ID of the equipped soul; 0 for none.</summary>
    public int Soul { get; set; }

    /// <summary>The level up to which the character has received its skill points.</summary>
    public int PaidLevel { get; set; } = 1;

    /// <summary>How many levels have given the character a second point for each role.</summary>
    public int SecondPoints { get; set; }

    /// <summary>Returns the combat role that the player has chosen, or else the first role of the character's class.</summary>
    internal static Role_e RoleOf(Character character, GameData data) =>
        character.Get<SkillState>().Role is not 0 and var role ? role : data.Find<character_data>(character.MetaId)?.Role1 ?? 0;

    /// <summary>Writes the settings into the variables that the client gets when it loads the character.</summary>
    internal static void Show(Character character, character_data kind, IDictionary<SyncVar, int> variables)
    {
        SkillState book = character.Get<SkillState>();
        if (book.Role == 0)
            book.Role = kind.Role1;
        variables[SyncVar.PC_SKILL_CURRENT_DECK] = book.Deck;
        variables[SyncVar.PC_SKILL_OPEN_DECK] = book.OpenDecks;
        variables[SyncVar.PC_ROLE] = (int)book.Role;
        variables[SyncVar.PC_CHANGEJOB_META_ID] = book.Job;
        variables[SyncVar.PC_EQUIP_SOULSKILL_META_ID] = book.Soul;
    }
}
