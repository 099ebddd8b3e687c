using Ardo.Data;
using Ardo.Ui;
using ardo_msg;

namespace Ardo.Net;

// What the player waits for while he can do nothing else.
public sealed partial class NetworkManager
{
    const int NO_ANSWER = 98100, MISSED = 98101;

    static readonly Id_e[] s_Introduced = [Id_e.sa_auth_login, Id_e.sa_auth_logout, Id_e.sa_reconnect, Id_e.sa_lobby_characterlist, Id_e.sa_zone_enter];

    bool m_MissedDeed;

    /// <summary>Shows the wait image until one of these answers comes, refused or not. Requests whose line says so do this by themselves.</summary>
    public void WaitFor(params Id_e[] answers) => Await(quietly: false, answers);

    /// <summary>The game goes on meanwhile; the player only hears when no answer can come.</summary>
    public void Expect(params Id_e[] answers) => Await(quietly: true, answers);

    /// <summary>The player has asked for something, and no answer can come. Lists are asked for again; of all else he hears once there is a line.</summary>
    void Miss(params IEnumerable<Id_e> answers) =>
        m_MissedDeed |= m_Receiver?.Waits.IsSilent == false && answers.Any(answer => !ResendQueue.IsAnswer(answer) && !s_Introduced.Contains(answer));

    void Await(bool quietly, Id_e[] answers)
    {
        // Over a broken line nothing is sent, and on a new one only who plays.
        if (p_ConnectError == 0 && (!IsStranger || answers.Any(s_Introduced.Contains))) m_Receiver?.Waits.Begin(quietly, answers);
        else Miss(answers);
    }

    void TellOfMissedDeed()
    {
        if (m_MissedDeed) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(MISSED));
        m_MissedDeed = false;
    }

    /// <summary>Not any more once it came, refused or not, or can't come.</summary>
    public bool IsWaitingFor(Id_e answer) => m_Receiver?.Waits.Has(answer) == true;

    /// <summary>Sends requests for whose answers nobody waits, whatever their lines say.</summary>
    public void Unawaited(Action requests)
    {
        if (m_Receiver is { } receiver) receiver.Waits.RunUnawaited(requests);
    }

    void CheckWaits()
    {
        if (m_Receiver?.Waits.TakeLate() is not { Length: > 0 } late) return;
        Log.Warning($"No answer came in time: {string.Join(", ", late)}");
        // Without its answer a reconnection has led nowhere: the next attempt is due.
        if (p_ReConnect != 0) ForceReConnect();
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_ANSWER));
    }
}
