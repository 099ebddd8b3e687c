namespace Ardo.Realm.Accounts;

/// <summary>A skill that a character has learnt, with its slots in the skill decks.</summary>
public sealed class Skill
{
    public int MetaId { get; set; }
    public short Level { get; set; } = 1;

    /// <summary>The slot in each deck; 0 for none.</summary>
    public sbyte[] Slots { get; set; } = new sbyte[(int)ardo_define.SKILL_DECK_e.MAX];
}
