/*
 * Passes the server's answers and notices about the party on to PartyManager, or writes them
 * straight into the stored PartyMember objects. A full update is first compared with the stored
 * party to report lost connections, returns and departures, and only then handed to
 * UpdatePartyInfo. A partial update changes single fields of one member and then announces him by
 * a message.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_party;
using result_code;
using skill_meta;

namespace Ardo.Social;

/// <summary>Receives the messages about the party, its members and invitations.</summary>
sealed class PartiesReceiver : FeatureReceiver
{
    const int YOU_LEAD = 21117, OTHER_ROLE = 21118, LOST_LINE = 21140, IS_BACK = 21141, GONE_HOME = 21142;

    void sa_party_command_result(sa_party_command_result answer) => PartyManager.Instance?.ProcessCommand((Id_e)(ushort)answer.MsgId, ResultCode_e.SUCCESS);

    void sa_party_command_result_refused(ArdoPacket packet) => PartyManager.Instance?.ClearPendingRequest();

    void sa_party_list(sa_party_list answer) => PartyManager.SetPartyList(answer.Party_list ?? []);

    void sa_zone_player_list(sa_zone_player_list answer) => PartyManager.SetZonePlayerList(answer.Player_list ?? []);

    void sn_party_update(sn_party_update notice)
    {
        // Comparing makes sense only within the same party; for another one, the stored members
        // say nothing about who left or lost the connection.
        if (notice.Info is { Members: { } members } info && info.Party_instance_id == Model<Party>().PartyId)
        {
            // Needs the connection states from before this notice, so it must run ahead of
            // UpdatePartyInfo.
            members.ForEach(TellOfLine);
            // After the fight all players leave, so players who leave are reported only during the fight.
            if (DungeonManager.Instance.DungeonState == Event_Zone_Step_e.Started)
                foreach (PartyMember gone in Model<Party>().Members.Where(known => !known.isMe && !members.Exists(now => now.Pc_db_id == known.CharacterDbId)))
                    InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GONE_HOME, Label.Escape(gone.Nickname)));
        }
        // A notice without party data is passed on as party id 0 with an empty member list.
        PartyManager.Instance?.UpdatePartyInfo(notice.Info?.Party_instance_id ?? 0, notice.Info?.Members ?? [], notice.Reason,
            notice.Info?.Party_quest_meta_id ?? 0);
        UIManager.Instance?.Refresh(eUI_TYPE.QuestJournal);
    }

    /// <summary>Tells the player when another member has lost the connection or is back.</summary>
    static void TellOfLine(party_member_info now)
    {
        // The player himself and members not stored yet are skipped, as a newcomer has no earlier
        // state to compare.
        if (Model<Party>().GetPartyMember(now.Pc_db_id) is not { isMe: false } known) return;
        // In fields and towns, only members in the player's zone and channel are reported, and no bots that follow another player: their zone id is 0.
        if (Model<Data.World>() is { IsFieldOrTown: true } here && (known.ZoneMetaId == 0 || now.Zone_meta_id != here.ZoneMetaID
            || (now.Online ? now.Zone_channel_id : known.ZoneChannelId) != here.ZoneChannelID)) return;
        // Only a change of state yields a text; a notice that repeats the stored state gives 0 and
        // stays silent.
        int text = known.IsConnected && !now.Online ? LOST_LINE : known.HasLostLine && now.Online ? IS_BACK : 0;
        if (text != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text, Label.Escape(known.Nickname)));
    }

    void sn_party_member_update(sn_party_member_update notice)
    {
        if (Model<Party>().GetPartyMember(notice.Pc_db_id) is not { } member) return;
        // Only fields marked as sent are copied. Copying the others would overwrite known values
        // with defaults.
        if (notice.__isset.level) member.Level = notice.Level;
        if (notice.__isset.hp) member.HP = notice.Hp;
        if (notice.__isset.max_hp) member.MaxHP = notice.Max_hp;
        if (notice.__isset.matching) member.IsMatching = notice.Matching;
        if (notice.__isset.position) member.Pos = LogicFunc.MF3toVec3(notice.Position);
        if (notice.__isset.role) SetRole(member, (Role_e)notice.Role);
        if (notice.__isset.spirit_status) member.SpiritStatus = (FightingSpiritStatusType_e)notice.Spirit_status;
        // The list is replaced, not edited: InGameInfoBuff_Party rebuilds its items only when it
        // sees a different list object.
        if (notice.__isset.buff_infos) member.BuffList = notice.Buff_infos ?? [];
        // Sent once, after all fields are written, so that listeners read a complete member.
        MessageSender.Instance.PartyMemberUpdate(notice.Pc_db_id);
    }

    /// <summary>Sets a member's role and tells the player about the change.</summary>
    internal static void SetRole(PartyMember member, Role_e role)
    {
        // GameBoardPartyItem calls this on every update tick, so without this check the notice
        // would appear each second.
        if (member.Role == role) return;
        member.Role = role;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(OTHER_ROLE, Label.Escape(member.Nickname), GameDataFunc.GetRolTypeName(role)));
    }

    void sn_party_invited(sn_party_invited notice) => PartyManager.ReceiveInvitation(
        notice.Master_name ?? "", notice.Master_level, notice.Master_unit_meta_id, notice.Party_instant_id, notice.Zone_meta_id, notice.Difficulty,
        notice.Room_id, notice.Master_pc_db_id);

    void sa_party_invite_response(sa_party_invite_response answer)
    {
        if (!answer.Accept) PartyManager.Instance?.AddRefuseUser(answer.Response_pc_db_id, answer.Response_instant_id, answer.Response_pc_name ?? "");
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
    }

    void sn_party_new_leader(sn_party_new_leader notice) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(YOU_LEAD));
}
