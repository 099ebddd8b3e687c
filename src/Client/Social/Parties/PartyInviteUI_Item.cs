using Ardo.Content;
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Builds the entry of a player in the invitation window, with the button to invite him or the reason why that isn't possible.</summary>
public static class PartyInviteUI_Item
{
    const int INVITE = 83101, IS_ASKED = 83102, IS_ALONG = 83145, IS_AWAY = 21101, SAID_NO = 54216, IS_FULL = 21107;

    static Party Model => DataManager.Instance.Access<Party>();

    /// <param name="onAsked">Called when the player has been invited to a room, since the server doesn't report such invitations.</param>
    public static Person Of(Person person, bool room, Action<Person> onAsked)
    {
        Party.eMEMBER_STATE state = Model.GetPartyMemberState(person.DbId);
        int note = state == Party.eMEMBER_STATE.Wait ? IS_ASKED
            : (room ? RoomManager.Instance.Has(person.DbId) : state == Party.eMEMBER_STATE.Joined) ? IS_ALONG
            : !person.IsOnline ? IS_AWAY
            : PartyManager.Instance?.GetRefuseUsers().Any(refusal => refusal.lCharacterDbId == person.DbId) == true ? SAID_NO : 0;
        return person with { Actions = [new(INVITE, who => OnInvite(who, room, onAsked))], Note = note == 0 ? "" : LocalizeText.Translation(note) };
    }

    static void OnInvite(Person who, bool room, Action<Person> onAsked)
    {
        if (!room && Model.IsFullParty)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(IS_FULL));
            return;
        }
        PartyManager.Instance?.Invite(who.DbId, 0, who.Name);
        if (room) onAsked(who with { Note = LocalizeText.Translation(IS_ASKED) });
    }
}
