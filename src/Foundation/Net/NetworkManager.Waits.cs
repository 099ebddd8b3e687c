using Ardo.Data;
using Ardo.Ui;
using ardo_msg;

namespace Ardo.Net;

// Waiting for answers to requests, with or without blocking the player's input.
public sealed partial class NetworkManager
{
    const int NO_ANSWER = 98100, MISSED = 98101;

    static readonly Id_e[] s_Introduced = [Id_e.sa_auth_login, Id_e.sa_auth_logout, Id_e.sa_reconnect, Id_e.sa_lobby_characterlist, Id_e.sa_zone_enter];

    bool m_MissedDeed;

    /// <summary>
    /// Shows the wait image until one of these answers arrives, refusals included. Generated requests call this method if they are marked with "waits" in
    /// Requests.txt.
    /// </summary>
    public void WaitFor(params Id_e[] answers) => Await(quietly: false, answers);

    /// <summary>Waits for one of these answers without blocking the player, who is told only if no answer comes.</summary>
    public void Expect(params Id_e[] answers) => Await(quietly: true, answers);

    /// <summary>
    /// Remembers that a request of the player got lost with the connection, so that the player can be told after reconnecting. Requests for lists don't count,
    /// since they are sent again.
    /// </summary>
    void Miss(params IEnumerable<Id_e> answers) =>
        m_MissedDeed |= m_Receiver?.Waits.IsSilent == false && answers.Any(answer => !ResendQueue.IsAnswer(answer) && !s_Introduced.Contains(answer));

    void Await(bool quietly, Id_e[] answers)
    {
        // Wait only for answers to requests that are really sent: none on a broken connection, and only login messages on a new one until the server knows the
        // player.
        if (p_ConnectError == 0 && (!IsStranger || answers.Any(s_Introduced.Contains))) m_Receiver?.Waits.Begin(quietly, answers);
        else Miss(answers);
    }

    void ShowLostRequest()
    {
        if (m_MissedDeed) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(MISSED));
        m_MissedDeed = false;
    }

    /// <summary>Whether the client waits for this answer; false once it has arrived, was refused or has timed out.</summary>
    public bool IsWaitingFor(Id_e answer) => m_Receiver?.Waits.Has(answer) == true;

    /// <summary>Sends requests without waiting for their answers, even if their definitions ask for it.</summary>
    public void Unawaited(Action requests)
    {
        if (m_Receiver is { } receiver) receiver.Waits.RunUnawaited(requests);
    }

    void CheckWaits()
    {
        if (m_Receiver?.Waits.TakeLate() is not { Length: > 0 } late) return;
        Log.Warning($"No answer came in time: {string.Join(", ", late)}");
        // The reconnection got no answer on this connection, so the next attempt starts.
        if (p_ReConnect != 0) ForceReConnect();
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_ANSWER));
    }
}
