using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_party;
using dungeon_meta;
using quest_meta;
using zone_meta;

namespace Ardo.Social;

// Invitations to the party, and the players who have declined one.
public sealed partial class PartyManager
{
    const int SAID_NO = 900953160, ASKED = 23585, ASKED_FOR_ROOM = 900977430;
    const float PATIENCE = 10;

    /// <summary>The players who have declined an invitation recently. Each refusal is removed after the configured time.</summary>
    readonly List<CharacterRefuseInfo> m_RefuseCharacters = [];

    /// <summary>The message to show when the server has forwarded the invitation.</summary>
    string m_strInvited = "";

    /// <summary>Whether the player has accepted an invitation and the party's data hasn't arrived yet.</summary>
    bool m_bAccepted;

    public readonly record struct CharacterRefuseInfo(long lRefuseTime, long lCharacterDbId, int nInstantId);

    public IReadOnlyList<CharacterRefuseInfo> GetRefuseUsers() => m_RefuseCharacters;

    /// <param name="nInstantId">Instance id of a visible player, whose database id isn't known.</param>
    public void Invite(long lDbId, int nInstantId, string strName)
    {
        // A player who waits in a room of the time-space garden invites others to that room, even if its window is closed.
        bool room = RoomManager.Instance.bexistRoom;
        // If the other player has just sent the same invitation, it is accepted instead of sending another one.
        RequestBoxUI.eRequestType same = room ? RequestBoxUI.eRequestType.PartyTimeSpace : RequestBoxUI.eRequestType.PartyInvite;
        if ((room || Model.PartyMemberCount < 2) && UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox) is { } question
            && question.PendingRequest == same && question.Sender == strName)
        {
            question.Accept();
            return;
        }
        m_strInvited = LocalizeText.Translation(room ? ASKED_FOR_ROOM : ASKED, Label.Escape(strName));
        NetworkManager.Instance?.cq_party_invite(lDbId, nInstantId);
    }

    /// <summary>
    /// Handles an invitation. Declines it if the player can't enter the zone, or if it is for the time-space garden while he is being matched for a dungeon.
    /// </summary>
    public static void ReceiveInvitation(string strMasterName, int nMasterLevel, int nMasterUnitMetaId, long lPartyId, int zoneMetaId, sbyte difficulty,
        long roomId, long lMasterPcDbID)
    {
        void Answer(bool accept) => NetworkManager.Instance?.cq_party_invite_response(accept, zoneMetaId, difficulty, roomId, lMasterPcDbID, lPartyId);
        bool garden = IsGarden(zoneMetaId);
        if (!DungeonManager.CanEnterDungeon(zoneMetaId) || (garden && MatchingManager.Instance?.IsMatching == true))
        {
            Answer(false);
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.Picture);
        RequestBoxUI.OpenRequestWindow(garden
            ? new RequestBoxUI.PartyTimeSpace(strMasterName, nMasterLevel, nMasterUnitMetaId, PATIENCE, GoToGarden, () => Answer(false))
            : new RequestBoxUI.PartyInvite(strMasterName, nMasterLevel, nMasterUnitMetaId, PATIENCE, Join, () => Answer(false)));

        void GoToGarden()
        {
            Answer(true);
            StopFishing();
        }

        void Join()
        {
            Instance?.m_bAccepted = true;
            Answer(true);
        }
    }

    public void AddRefuseUser(long lcharacterDbId, int nInstantId, string strName)
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SAID_NO, Label.Escape(strName)));
        CharacterRefuseInfo refusal = new(TimeManager.ServerTicks, lcharacterDbId, nInstantId);
        m_RefuseCharacters.Add(refusal);
        StartRoutine(coRemoveRefuseUser(refusal), keep: true);
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
    }

    /// <summary>Lists the parties that can be joined. Those with a quest that the player can share come first.</summary>
    public static void SetPartyList(IEnumerable<party_info_minimal> listPartyInfo) => MessageSender.Instance.PartySearchRefresh(
        [.. listPartyInfo.OrderByDescending(party => IsOpen(MetaTable.Instance.Get<quest_data>(party.Party_quest_meta_id)))
            .Select(PartySearchUI_Item.Data.Of)]);

    public static void SetZonePlayerList(IEnumerable<zone_player_info> listPlayerInfo) =>
        MessageSender.Instance.PartyInviteRefresh(PartyInviteBaseLayer.eCATEGORY.Zone, [.. listPlayerInfo.Select(Person.Of)]);

    static bool IsGarden(int zoneMetaId) =>
        MetaTable.Instance.Get<dungeon_data>(MetaTable.Instance.Get<zone_data>(zoneMetaId) is { Type: AreaType_e.Dungeon } zone
            ? zone.Zone_ex_meta_id : 0) is { } dungeon && ArdoEx.isTimeSpace(dungeon.Type);

    static void StopFishing()
    {
        if (UnitManager.Instance?.PC?.p_UnitData.IsFishingState != true) return;
        FishingManager.Instance?.SetFinish();
        FishingManager.Instance?.EndFishing(null);
    }

    IEnumerator coRemoveRefuseUser(CharacterRefuseInfo refusal)
    {
        yield return Wait.Seconds(ConfigManager.Instance.config.player.invite_deny_time);
        m_RefuseCharacters.Remove(refusal);
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
    }
}
