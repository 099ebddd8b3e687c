/*
 * Follows the character's name from Enter through each completed change, so that Compare can hold
 * it against the realm's.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The character's name, which the player can change.</summary>
sealed class NameScreen(RandomPlayer player) : ScreenPart(player)
{
    string m_name = "";

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => Rename(ChangeNameStepType.check)),
        new(2, () => Rename(ChangeNameStepType.proc)),
    ];

    public override void Enter(CharacterInfo2 self) => m_name = self.Name;

    public override void Take(Record message)
    {
        // An answer to a mere check leaves the name as it was.
        if (message is sa_change_name { Step_type: ChangeNameStepType.proc } answer)
            m_name = answer.Name;
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) => [new("own name", m_name, character.Name)];

    /// <summary>
    /// About one request in five takes an existing player's User instead of a new name.
    /// </summary>
    cq_change_name Rename(ChangeNameStepType step) =>
        new() { Type = (int)ChangeNameType.PC, Step_type = (int)step, Name = Log.OneIn(5) ? Play.AnyPlayer().User : Player.NewName() };
}
