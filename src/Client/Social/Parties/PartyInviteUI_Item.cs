using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Somebody whom the player may ask along, or why he can't.</summary>
public static class PartyInviteUI_Item
{
    const int INVITE = 83101, IS_ASKED = 83102, IS_AWAY = 21101, SAID_NO = 54216, ASKED = 23585, ASKED_FOR_ROOM = 900977430, IS_FULL = 21107;

    static Party Party => DataManager.Instance.Access<Party>();

    public static Person Of(Person person, bool room)
    {
        int note = Party.GetPartyMemberState(person.DbId) == Data.Party.eMEMBER_STATE.Wait ? IS_ASKED
            : !person.IsOnline ? IS_AWAY
            : PartyManager.Instance?.GetRefuseUsers().Any(refusal => refusal.lCharacterDbId == person.DbId) == true ? SAID_NO : 0;
        return person with { Deeds = [new(INVITE, who => OnInvite(who, room))], Note = note == 0 ? "" : LocalizeText.Translation(note) };
    }

    static void OnInvite(Person who, bool room)
    {
        // A room has more places than a party.
        bool full = !room && Party.IsFullParty;
        if (!full) NetworkManager.Instance?.cq_party_invite(who.DbId, 0);
        InGameNoticeUI.ShowFeedbackMessage(full ? LocalizeText.Translation(IS_FULL) : LocalizeText.Translation(room ? ASKED_FOR_ROOM : ASKED, Label.Escape(who.Name)));
    }
}
