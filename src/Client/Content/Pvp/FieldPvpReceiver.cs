/*
 * Passes the server's duel and PK zone messages on to the rest of the client. Duel messages go to
 * PvpManager, which checks whether the player takes part and keeps the state of the duel. Wanted
 * lists and points are forwarded through MessageSender to the windows that listen, and zone events
 * appear as feedback messages. Refusals of requests are covered by the Reactions table and by a
 * handler named after its result code.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_field_pvp;
using result_code;

namespace Ardo.Content;

/// <summary>Handles the server's messages about duels in the field and PK zones.</summary>
sealed class FieldPvpReceiver : FeatureReceiver
{
    const int HUNT_ENDS = 901022470, WANTED_FELL = 901022466, WORTH = 901022467, WANTED_POINTS = 901022471;

    static readonly ResultCode_e[] s_Declined =
    [
        ResultCode_e.FIELD_PVP_UNIT_IS_NOT_FOUND, ResultCode_e.FIELD_PVP_REJECT, ResultCode_e.FIELD_PVP_ASK_CANCEL, ResultCode_e.FIELD_PVP_ASK_DISTANCE,
        ResultCode_e.FIELD_PVP_OPTION_DENY, ResultCode_e.FIELD_PVP_NOT_USE,
    ];

    /// <summary>
    /// Codes in s_Declined close the request window, since no duel will follow. Outside an event PK
    /// zone, an empty wanted list is sent instead of an error, which clears the rows of the wanted
    /// page.
    /// </summary>
    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        .. s_Declined.Select(code => (code, new RefusalReaction { Close = [eUI_TYPE.FieldPvpRequest] })),
        (ResultCode_e.ZONE_NOT_EVENT_PK_ZONE, new() { Silent = true, Hide = true, Then = () => MessageSender.Instance.FieldPVPWantedList([]) }),
    ];

    void sa_field_pvp_ask(sa_field_pvp_ask answer) => PvpManager.SetAnswer(answer.Challenger_instant_id, answer.Defender_instant_id);

    void sa_field_pvp_countdown(sa_field_pvp_countdown notice)
    {
        // The durations and the radius come from the configuration, only the centre from the
        // message. Without the configuration no countdown starts.
        if (ConfigManager.Instance?.config.field_pvp is { } rules)
            PvpManager.SetCountDown(notice.Challenger_instant_id, notice.Defender_instant_id, rules.countdown_time, rules.match_time, rules.radius,
                new((float)notice.Match_x, (float)notice.Match_y, (float)notice.Match_z));
    }

    void sa_field_pvp_start(sa_field_pvp_start notice) => PvpManager.Instance?.SetStart(notice.Challenger_instant_id, notice.Defender_instant_id);

    /// <summary>
    /// A winner id that matches neither player, such as 0, is treated as a draw by SetEnd.
    /// </summary>
    void sa_field_pvp_end(sa_field_pvp_end notice) =>
        PvpManager.Instance?.SetEnd(notice.Challenger_instant_id, notice.Defender_instant_id, notice.Winner_instant_id);

    /// <summary>Closes the window for the duel request. The reason, if there is one, comes with the result code.</summary>
    void sa_field_pvp_cancel(sa_field_pvp_cancel notice) => PvpManager.SetCancel();

    void FIELD_PVP_UNIT_IS_NOT_READY(ArdoPacket packet)
    {
        // Restores the paused cool-downs and drops the duel without showing a result, unlike
        // SetEnd.
        PvpManager.Instance?.ReleaseDuel();
        UIManager.Instance?.Close(eUI_TYPE.FieldPvpRequest);
        UIManager.Instance?.Close(eUI_TYPE.FieldPvpInfo);
        Receiver.ErrorMsg(packet);
    }

    void sa_pkzone_info(sa_pkzone_info answer) => PvpManager.SetFieldPvpActiveInfo(answer.Pkzone_infos);

    void sn_pkzone_state(sn_pkzone_state notice)
    {
        // The opening times are requested only if the schedule has no entry for the present zone.
        if (notice.Step == Event_Zone_Step_e.Ended) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(HUNT_ENDS));
        else if (notice.Step == Event_Zone_Step_e.Started && Model<FieldPvpSchedule>().GetZoneFieldPVP(Model<Data.World>().ZoneMetaID) is null)
            NetworkManager.Instance?.cq_pkzone_info();
    }

    /// <summary>
    /// A missing list becomes an empty one, because the wanted page sorts it without a null check.
    /// </summary>
    void sa_pkzone_wanted_player_list(sa_pkzone_wanted_player_list answer) =>
        MessageSender.Instance.FieldPVPWantedList(answer.Player_infos ?? []);

    void sa_change_pk_mode(sa_change_pk_mode answer) => MessageSender.Instance.GameFieldPKState();

    void sn_pkzone_update_player_info(sn_pkzone_update_player_info notice) =>
        MessageSender.Instance.FieldPVPGetPoint(notice.Recv_reward_point, notice.Wanted_reward_point);

    void sn_pkzone_wanted_player_kill(sn_pkzone_wanted_player_kill notice)
    {
        // The name is escaped because it is inserted into label text.
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WANTED_FELL, Label.Escape(notice.Kill_player_name ?? "")));
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WORTH, notice.Reserved_wanted_point));
    }

    void sn_pkzone_reward_wanted_point(sn_pkzone_reward_wanted_point notice)
    {
        if (notice.Reserved_wanted_point >= 1)
            InGameNoticeUI.ShowFeedbackMessage($"{UiFormat.Number(notice.Reserved_wanted_point)}{LocalizeText.Translation(WANTED_POINTS)}");
    }
}
