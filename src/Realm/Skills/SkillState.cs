using Ardo.Wire;
using character_meta;

namespace Ardo.Realm.Skills;

/// <summary>What a character has made of its skills, beside their levels and places.</summary>
[StoredAs("SkillBook")]
public sealed class SkillState
{
    /// <summary>The set in use, counted from 1.</summary>
    public int Deck { get; set; } = 1;

    /// <summary>A bit for each set that is open.</summary>
    public int OpenDecks { get; set; } = 1;

    public Role_e Role { get; set; }

    /// <summary>The advanced job; 0 for none.</summary>
    public int Job { get; set; }

    /// <summary>The skill of the soul that it wears; 0 for none.</summary>
    public int Soul { get; set; }

    /// <summary>The level up to which it has had its points.</summary>
    public int PaidLevel { get; set; } = 1;

    /// <summary>Writes it where the player's game finds it when it loads the character.</summary>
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
