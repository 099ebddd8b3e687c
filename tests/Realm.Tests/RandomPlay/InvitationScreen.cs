using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_party;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The option by whom the player wants to be invited to a party.</summary>
sealed class InvitationScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly Invitation_e[] s_options = [Invitation_e.All, Invitation_e.Friends, Invitation_e.None];

    /// <summary>What the player has chosen. The client keeps it, also if the answer to the request is lost.</summary>
    Invitation_e? m_chosen;

    /// <summary>The option of which the realm is known to have heard.</summary>
    Invitation_e? m_option;
    string m_unwanted = "";

    public override IEnumerable<Deed> Deeds => [new(1, Choose)];

    public override void Take(Record message)
    {
        if (message is sa_update_client_option answer)
            m_option = answer.Client_option.Party_invitation;
        else if (message is sn_party_invited invited && (m_chosen, m_option) == (Invitation_e.None, Invitation_e.None))
            m_unwanted = invited.Master_name;
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("invitation option", m_chosen ?? character.Get<InvitationSettings>().Party, character.Get<InvitationSettings>().Party),
        new("unwanted invitation", m_unwanted, ""),
    ];

    cq_update_client_option Choose()
    {
        m_chosen = Log.Pick(s_options);
        return new() { Client_option = new() { Party_invitation = m_chosen.Value } };
    }
}
